using System.Globalization;
using Zarn.UI.Football;

namespace Zarn.UI.Avatars;

/// <summary>The avatars that there are, by the ids under which players keep them.</summary>
/// <remarks>An id ends in a team's code and a number, such as "_GB_005", or in "A" and the number of a face.</remarks>
public static class AvatarCatalog
{
    private const string Beginning = "SP_Icon_Avatar_Profil_", Face = "A";
    private const int UsualThings = 12, FewThings = 8, AllThings = 14;

    /// <summary>Between 1 and 21, as between any two colours.</summary>
    private const float LeastContrast = 3;

    private static readonly Color _usualGround = Color.Rgb(0x28344D);

    /// <summary>The owl, which everybody has until they choose.</summary>
    public static string Usual { get; } = IdOf(Face, 1);

    /// <summary>All that can be chosen: the faces, then what the crowd of each team brings.</summary>
    public static IReadOnlyList<AvatarCategory> GetCategories(IEnumerable<string> teamCodes) =>
        [new AvatarCategory(null, MakeIds(Face)), .. teamCodes.Select(static code => new AvatarCategory(code, MakeIds(code)))];

    /// <summary>The id under which one chooses what a profile has, whatever form it is kept in; null for what nobody can choose.</summary>
    public static string? Recognise(string? id) => string.IsNullOrWhiteSpace(id) || id == OldAvatarNames.Nothing ? Usual : Read(id) is var (code, number) ? IdOf(code, number) : null;

    /// <summary>The drawing of an id. What is missing or unknown is an owl.</summary>
    /// <param name="id">As the player's profile has it.</param>
    /// <param name="ground">The player's own colour, for faces.</param>
    /// <param name="findTeam">Finds a team by its code; null when there is none.</param>
    public static Artwork Find(string? id, Color? ground, Func<string, TeamLook?> findTeam)
    {
        if (Read(id) is not var (code, number))
            return FaceOn(1, ground);
        return code == Face ? FaceOn(number, ground) : findTeam(code) is { } team ? new TeamAvatar(team, number) : FaceOn(1, ground);
    }

    /// <summary>How many pictures a team has, or how many faces there are.</summary>
    internal static int CountOf(string code) => code switch
    {
        Face => FaceAvatar.Count,
        "HOU" => AllThings,
        "ARI" or "DAL" or "DET" or "KC" or "LV" or "MIN" or "PIT" or "WAS" => FewThings,
        _ => UsualThings,
    };

    internal static string IdOf(string code, int number) => $"{Beginning}{code}_{number.ToString(code == Face ? "00" : "000", CultureInfo.InvariantCulture)}";

    private static string[] MakeIds(string code) => [.. Enumerable.Range(1, CountOf(code)).Select(number => IdOf(code, number))];

    /// <summary>Whose it is, and its number.</summary>
    private static (string Code, int Number)? Read(string? id)
    {
        string[] parts = (OldAvatarNames.Translate(id) ?? id ?? "").Split('_');
        return parts.Length >= 2 && int.TryParse(parts[^1], NumberStyles.None, CultureInfo.InvariantCulture, out int number) && number >= 1 && number <= CountOf(parts[^2])
            ? (parts[^2], number)
            : null;
    }

    /// <summary>A face, on another ground where it couldn't be seen on the player's own.</summary>
    private static FaceAvatar FaceOn(int number, Color? ground) =>
        new(number, ground is { } own && own.ContrastTo(Palette.Chalk) >= LeastContrast ? own with { A = 1 } : _usualGround);
}

/// <summary>Avatars that belong together.</summary>
/// <param name="Team">The code of their team; null for the faces.</param>
/// <param name="Avatars">Their ids.</param>
public sealed record AvatarCategory(string? Team, IReadOnlyList<string> Avatars);
