namespace Zarn.League.Football;

/// <summary>The state of a game between two plays.</summary>
public sealed record GameState
{
    public const int QuarterSeconds = 900;
    public const int TwoMinutes = 120;
    public const int LastQuarter = 4;
    public const int TimeoutsPerHalf = 3;

    private const int OvertimeSeconds = 600;
    private const int OvertimeTimeouts = 2;

    public int Quarter { get; init; } = 1;
    public int SecondsLeft { get; init; } = QuarterSeconds;
    public int AwayScore { get; init; }
    public int HomeScore { get; init; }
    public int AwayTimeouts { get; init; } = TimeoutsPerHalf;
    public int HomeTimeouts { get; init; } = TimeoutsPerHalf;
    public required Snap Next { get; init; }

    public bool Overtime => Quarter > LastQuarter;

    /// <summary>Whether the quarter ends a half. The next one then begins with a kick-off.</summary>
    public bool EndsHalf => Quarter is 2 or >= LastQuarter;

    /// <summary>The seconds of a quarter. From the fifth on, it is overtime.</summary>
    public static int SecondsIn(int quarter, SeasonType season) =>
        quarter > LastQuarter && season != SeasonType.POST ? OvertimeSeconds : QuarterSeconds;

    public int Score(Side side) => side == Side.Home ? HomeScore : AwayScore;

    /// <summary>By how many points a side is ahead; negative when it is behind.</summary>
    public int Lead(Side side) => Score(side) - Score(side.Other());

    public int Timeouts(Side side) => side == Side.Home ? HomeTimeouts : AwayTimeouts;

    public GameState Add(Side side, int points) => side == Side.Home
        ? this with { HomeScore = HomeScore + points }
        : this with { AwayScore = AwayScore + points };

    public GameState TakeTimeout(Side side) => side == Side.Home
        ? this with { HomeTimeouts = HomeTimeouts - 1 }
        : this with { AwayTimeouts = AwayTimeouts - 1 };

    /// <summary>The state at the start of the next quarter. The ball stays where it is, unless a half begins.</summary>
    public GameState NextQuarter(SeasonType season, Side kickingAfterBreak)
    {
        bool newHalf = Quarter is 2 or LastQuarter;
        bool shortPeriod = Quarter >= LastQuarter && season != SeasonType.POST;
        int timeouts = shortPeriod ? OvertimeTimeouts : TimeoutsPerHalf;
        return this with
        {
            Quarter = Quarter + 1,
            SecondsLeft = SecondsIn(Quarter + 1, season),
            AwayTimeouts = newHalf ? timeouts : AwayTimeouts,
            HomeTimeouts = newHalf ? timeouts : HomeTimeouts,
            Next = newHalf ? Snap.Kickoff(kickingAfterBreak) : Next,
        };
    }
}
