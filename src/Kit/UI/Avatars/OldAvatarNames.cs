using System.Globalization;

namespace Zarn.UI.Avatars;

/// <summary>The names of avatars from before their ids told whose they are: they were numbered through, from "Avatar1" on.</summary>
public static class OldAvatarNames
{
    /// <summary>The name of who hadn't chosen yet.</summary>
    internal const string Nothing = "Default";

    private const string Beginning = "Avatar";

    /// <summary>In the order in which their avatars came into the game; each had as many as today.</summary>
    private static readonly string[] _owners =
    [
        "ARI", "ATL", "BAL", "BUF", "CAR", "CHI", "CIN", "CLE", "DAL", "DEN", "DET", "GB", "HOU", "IND", "JAX", "KC", "LV",
        "LAC", "LAR", "MIA", "MIN", "NE", "NO", "NYG", "NYJ", "A", "PHI", "PIT", "SF", "SEA", "TB", "TEN", "WAS",
    ];

    /// <summary>The id of today; null for whatever isn't an old name.</summary>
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
