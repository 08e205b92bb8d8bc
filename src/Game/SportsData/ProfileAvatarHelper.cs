namespace Zarn.SportsData;

/// <summary>Reads the colour that a player or a club has chosen as the ground of its picture.</summary>
public static class ProfileAvatarHelper
{
    private static readonly HashSet<string> _unreadable = [];

    static ProfileAvatarHelper() => Statics.OnReset(_unreadable.Clear);

    /// <summary>White without a colour, and for one that can't be read. The latter is logged once, since every row of a list asks again.</summary>
    public static Color GetBackgroundColorFromString(string avatarBackgroundHex)
    {
        if (Color.Parse(avatarBackgroundHex) is { } chosen)
            return chosen;
        if (avatarBackgroundHex.Length > 0 && _unreadable.Add(avatarBackgroundHex))
            Logger.WarningLocal(LogCategory.PlayerProfile, "Could not fetch color from string, defaulting to white");
        return Color.White;
    }
}
