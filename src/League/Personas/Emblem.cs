using System.Text.RegularExpressions;
using Zarn.League.Hosting;

namespace Zarn.League.Personas;

/// <summary>The picture that players and clubs choose, and the colour behind it. Everybody who sees them loads it.</summary>
internal static partial class Emblem
{
    /// <summary>Of a picture's name.</summary>
    public const int Longest = 60;

    public static bool IsPossible(string picture, string color) => ShortText.IsGood(picture, Longest) && Color().IsMatch(color);

    [GeneratedRegex(@"^([0-9A-Fa-f]{6})?\z")]
    private static partial Regex Color();
}
