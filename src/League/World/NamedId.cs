using System.Security.Cryptography;
using System.Text;

namespace Zarn.League.World;

/// <summary>Makes an id from a name, always the same one, for things that are made anew at every start.</summary>
internal static class NamedId
{
    public static Guid Of(string name) => new(SHA256.HashData(Encoding.UTF8.GetBytes(name)).AsSpan(0, 16));
}
