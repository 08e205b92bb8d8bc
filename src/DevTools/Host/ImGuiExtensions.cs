using System.Numerics;

namespace Zarn.DevTools.Host;

/// <summary>The engine's values as the library has them. Vectors are the same in both.</summary>
internal static class ImGuiExtensions
{
    public static Vector4 ToVector4(this Color color) => new(color.R, color.G, color.B, color.A);
}
