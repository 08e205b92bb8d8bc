using System.Security.Cryptography;
using System.Text;

namespace Zarn.League.World;

/// <summary>Ids of things that are made anew at every start: the same name always has the same one.</summary>
internal static class NamedId
{
    public static Guid Of(string name) => new(SHA256.HashData(Encoding.UTF8.GetBytes(name)).AsSpan(0, 16));
}
