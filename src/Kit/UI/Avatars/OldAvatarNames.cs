using System.Globalization;

namespace Zarn.UI.Avatars;

/// <summary>Translates the former names of avatars, which were numbered from "Avatar1" on and didn't tell their team.</summary>
public static class OldAvatarNames
{
    /// <summary>The name in a profile whose player hasn't chosen an avatar yet.</summary>
    internal const string Nothing = "Default";

    private const string Beginning = "Avatar";

    /// <summary>The groups of avatars in the order in which the old numbers ran through them. Each has as many avatars as today.</summary>
    private static readonly string[] _owners =
    [
        "ARI", "ATL", "BAL", "BUF", "CAR", "CHI", "CIN", "CLE", "DAL", "DEN", "DET", "GB", "HOU", "IND", "JAX", "KC", "LV",
        "LAC", "LAR", "MIA", "MIN", "NE", "NO", "NYG", "NYJ", "A", "PHI", "PIT", "SF", "SEA", "TB", "TEN", "WAS",
    ];

    /// <summary>The present id for an old name; null for any other text.</summary>
    public static string? Translate(string? name)
    {
        if (name?.StartsWith(Beginning, StringComparison.Ordinal) != true || !int.TryParse(name.AsSpan(Beginning.Length), NumberStyles.None, CultureInfo.InvariantCulture, out int number)
            || number < 1 || name[Beginning.Length] == '0')
        {
            return null;
        }
        foreach (string owner in _owners)
        {
            int count = AvatarCatalog.CountOf(owner);
            if (number <= count)
                return AvatarCatalog.IdOf(owner, number);
            number -= count;
        }
        return null;
    }
}
