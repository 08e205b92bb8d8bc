using System.Collections.Frozen;
using System.Globalization;
using Zarn.UI.Football;

namespace Zarn.UI.Avatars;

/// <summary>All avatars, by the ids that are stored in players' profiles.</summary>
/// <remarks>An id ends in a team's code and a number, such as "_GB_005", or in "A" and the number of a face.</remarks>
public static class AvatarCatalog
{
    private const string Beginning = "SP_Icon_Avatar_Profil_", Face = "A";
    private const int UsualThings = 12, FewThings = 8, AllThings = 14;

    /// <summary>The least contrast between a face and its ground, from 1 to 21.</summary>
    private const float LeastContrast = 3;

    private static readonly Color _usualGround = Color.Rgb(0x28344D);

    /// <summary>The ids of avatars that are no longer offered. They are drawn all the same, since players may have them.</summary>
    private static readonly FrozenSet<string> _disabled = [];

    /// <summary>The owl, which every player has at first.</summary>
    public static string Usual { get; } = IdOf(Face, 1);

    /// <summary>All avatars to choose from: the faces, then the things of each team's crowd. Groups of which none is offered are left out.</summary>
    /// <param name="teamCodes">The teams, in their order.</param>
    /// <param name="getAvailability">Tells which avatars are offered; by default it is <see cref="GetAvailability"/>.</param>
    public static IReadOnlyList<AvatarCategory> GetCategories(IEnumerable<string> teamCodes, Func<string, AvatarAvailability>? getAvailability = null)
    {
        return [.. teamCodes.Select(code => Make(code, code)).Prepend(Make(null, Face)).Where(static category => category.Avatars.Count > 0)];

        AvatarCategory Make(string? team, string code) =>
            new(team, [.. MakeIds(code).Where(id => (getAvailability ?? GetAvailability)(id) != AvatarAvailability.Disabled)]);
    }

    /// <summary>Whether an avatar is offered to players.</summary>
    public static AvatarAvailability GetAvailability(string id) => _disabled.Contains(id) ? AvatarAvailability.Disabled : AvatarAvailability.Default;

    /// <summary>The present id of the avatar in a profile, which may have an older form; null if that isn't an avatar to choose.</summary>
    public static string? Recognise(string? id) => string.IsNullOrWhiteSpace(id) || id == OldAvatarNames.Nothing ? Usual : Read(id) is var (code, number) ? IdOf(code, number) : null;

    /// <summary>The drawing of an avatar. For a missing or unknown id it is the owl.</summary>
    /// <param name="id">The id in the player's profile.</param>
    /// <param name="ground">The player's own colour, the ground of faces.</param>
    /// <param name="findTeam">Finds a team by its code; null if there is none.</param>
    public static Artwork Find(string? id, Color? ground, Func<string, TeamLook?> findTeam)
    {
        if (Read(id) is not var (code, number))
            return FaceOn(1, ground);
        return code == Face ? FaceOn(number, ground) : findTeam(code) is { } team ? new TeamAvatar(team, number) : FaceOn(1, ground);
    }

    /// <summary>The number of avatars of a team, or of the faces.</summary>
    internal static int CountOf(string code) => code switch
    {
        Face => FaceAvatar.Count,
        "HOU" => AllThings,
        "ARI" or "DAL" or "DET" or "KC" or "LV" or "MIN" or "PIT" or "WAS" => FewThings,
        _ => UsualThings,
    };

    internal static string IdOf(string code, int number) => $"{Beginning}{code}_{number.ToString(code == Face ? "00" : "000", CultureInfo.InvariantCulture)}";

    private static string[] MakeIds(string code) => [.. Enumerable.Range(1, CountOf(code)).Select(number => IdOf(code, number))];

    /// <summary>The team's code, or "A" for a face, and the number in an id.</summary>
    private static (string Code, int Number)? Read(string? id)
    {
        string[] parts = (OldAvatarNames.Translate(id) ?? id ?? "").Split('_');
        return parts.Length >= 2 && int.TryParse(parts[^1], NumberStyles.None, CultureInfo.InvariantCulture, out int number) && number >= 1 && number <= CountOf(parts[^2])
            ? (parts[^2], number)
            : null;
    }

    /// <summary>A face on the player's own colour, or on the usual one if it would be hard to see there.</summary>
    private static FaceAvatar FaceOn(int number, Color? ground) =>
        new(number, ground is { } own && own.ContrastTo(Palette.Chalk) >= LeastContrast ? own with { A = 1 } : _usualGround);
}

/// <summary>Whether players can choose an avatar.</summary>
public enum AvatarAvailability
{
    /// <summary>No longer. Who has it keeps it, and others see it.</summary>
    Disabled = -1,
    Default = 0,
}

/// <summary>A group of avatars to choose from.</summary>
/// <param name="Team">The code of the team that they belong to; null for the faces.</param>
/// <param name="Avatars">Their ids.</param>
public sealed record AvatarCategory(string? Team, IReadOnlyList<string> Avatars);
