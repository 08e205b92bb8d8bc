using System.Text.RegularExpressions;
using Zarn.League.Hosting;

namespace Zarn.League.Personas;

/// <summary>Checks the picture and colour that players and clubs choose, because the clients of all who see them load them.</summary>
internal static partial class Emblem
{
    /// <summary>The longest name of a picture.</summary>
    public const int Longest = 60;

    public static bool IsPossible(string picture, string color) => ShortText.IsGood(picture, Longest) && Color().IsMatch(color);

    [GeneratedRegex(@"^([0-9A-Fa-f]{6})?\z")]
    private static partial Regex Color();
}
