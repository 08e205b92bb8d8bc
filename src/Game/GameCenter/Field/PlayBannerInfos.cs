using Zarn.SportsData;

namespace Zarn.GameCenter.Field;

/// <summary>The kinds of plays that get a banner.</summary>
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

/// <summary>The size of a banner.</summary>
public enum BannerSize
{
    /// <summary>A strip that stays until the next play.</summary>
    Small,

    /// <summary>A banner over the field.</summary>
    Medium,

    /// <summary>A banner over the whole upper part of the page, in the team's colours.</summary>
    Team,

    /// <summary>A text in place of the field, while the game stands still.</summary>
    Screen,
}

/// <summary>The banner of a play.</summary>
/// <param name="BannerName">Its text.</param>
/// <param name="TeamId">The team whose colours and emblem it shows; None if it concerns both.</param>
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
