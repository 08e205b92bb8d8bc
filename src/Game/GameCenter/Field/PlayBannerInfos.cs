using Zarn.SportsData;

namespace Zarn.GameCenter.Field;

/// <summary>The moments that are big enough for a banner.</summary>
public enum BannerType
{
    BigPlay,
    EndOfGame,
    EndOfQuarter,
    FieldGoal,
    Kickoff,
    Fumble,
    Halftime,
    Interception,
    Penalty,
    Timeout,
    Touchdown,
}

/// <summary>How much of the screen a banner takes.</summary>
public enum BannerSize
{
    /// <summary>A strip that stays until the next play.</summary>
    Small,

    /// <summary>Over the field.</summary>
    Medium,

    /// <summary>The whole upper part, in the team's colours.</summary>
    Team,

    /// <summary>The game stands still: in place of the field.</summary>
    Screen,
}

/// <summary>A banner over the field.</summary>
/// <param name="BannerName">What it says.</param>
/// <param name="TeamId">Whose moment it is; the banner takes the team's colours and emblem. None for what concerns both.</param>
public sealed record PlayBannerInfos(BannerType Type, TextData BannerName, TeamId TeamId = TeamId.None)
{
    public BannerSize Size => Type switch
    {
        BannerType.Touchdown or BannerType.FieldGoal or BannerType.Kickoff => BannerSize.Team,
        BannerType.BigPlay or BannerType.Interception or BannerType.Fumble => BannerSize.Medium,
        BannerType.Halftime or BannerType.EndOfGame => BannerSize.Screen,
        _ => BannerSize.Small,
    };
}
