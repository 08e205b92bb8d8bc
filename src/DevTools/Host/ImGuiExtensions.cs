using System.Numerics;

namespace Zarn.DevTools.Host;

/// <summary>Converts the engine's values for the library. Vectors have the same type in both.</summary>
internal static class ImGuiExtensions
{
    public static Vector4 ToVector4(this Color color) => new(color.R, color.G, color.B, color.A);
}
