using System.Globalization;
using Zarn.UI.Football;

namespace Zarn.UI.Avatars;

/// <summary>The avatars that there are, by the ids under which players keep them.</summary>
/// <remarks>An id ends in a club's code and a number, such as "_GB_005", or in "A" and the number of a face.</remarks>
public static class AvatarCatalog
{
    private const string Face = "A";
    private const int UsualThings = 12, FewThings = 8, AllThings = 14;

    /// <summary>Between 1 and 21, as between any two colours.</summary>
    private const float LeastContrast = 3;

    private static readonly Color _usualGround = Color.Rgb(0x28344D);

    /// <summary>The drawing of an id. What is missing or unknown is an owl.</summary>
    /// <param name="id">As the player's profile has it.</param>
    /// <param name="ground">The player's own colour, for faces.</param>
    /// <param name="findClub">Finds a club by its code; null when there is none.</param>
    public static Artwork Find(string? id, Color? ground, Func<string, ClubLook?> findClub)
    {
        string[] parts = (id ?? "").Split('_');
        if (parts.Length < 2 || !int.TryParse(parts[^1], NumberStyles.None, CultureInfo.InvariantCulture, out int number) || number < 1)
            return FaceOn(1, ground);
        string code = parts[^2];
        if (code == Face)
            return FaceOn(number <= FaceAvatar.Count ? number : 1, ground);
        return number <= CountOf(code) && findClub(code) is { } club ? new ClubAvatar(club, number) : FaceOn(1, ground);
    }

    /// <summary>How many things a club has.</summary>
    private static int CountOf(string clubCode) => clubCode switch
    {
        "HOU" => AllThings,
        "ARI" or "DAL" or "DET" or "KC" or "LV" or "MIN" or "PIT" or "WAS" => FewThings,
        _ => UsualThings,
    };

    /// <summary>A face, on another ground where it couldn't be seen on the player's own.</summary>
    private static FaceAvatar FaceOn(int number, Color? ground) =>
        new(number, ground is { } own && own.ContrastTo(Palette.Chalk) >= LeastContrast ? own with { A = 1 } : _usualGround);
}
