namespace Zarn.UI.Football;

/// <summary>The measures of a score bug. Horizontal ones start at its middle, for emblems at its ends.</summary>
internal sealed record ScoreBugLayout
{
    public static ScoreBugLayout Large { get; } = new()
    {
        Height = 168,
        Slope = 44,
        Clock = 119,
        Emblem = 88,
        EmblemEdge = 92,
        EmblemTop = 64,
        Score = 160,
        ScoreAt = 244,
        Ball = 36,
        BallAt = 352,
        ClockSize = 86,
        WordSize = 72,
        QuarterSize = 30,
        ClockGap = 30,
        TimeOutWidth = 12,
        TimeOutHeight = 20,
        TimeOutTop = 128,
    };

    public static ScoreBugLayout Small { get; } = new()
    {
        Height = 136,
        Slope = 38,
        Clock = 100,
        Emblem = 60,
        EmblemEdge = 76,
        EmblemTop = 53,
        Score = 120,
        ScoreAt = 213,
        Ball = 31,
        BallAt = 328,
        ClockSize = 60,
        WordSize = 50,
        QuarterSize = 26,
        ClockGap = 21,
        TimeOutWidth = 9,
        TimeOutHeight = 15,
        TimeOutTop = 98,
    };

    public required float Height { get; init; }

    /// <summary>How much further the slanting edges reach at the top than at the bottom.</summary>
    public required float Slope { get; init; }

    /// <summary>Half the width of the clock's place, at half height.</summary>
    public required float Clock { get; init; }

    public required float Emblem { get; init; }

    public required float EmblemEdge { get; init; }

    /// <summary>The height of the emblem's middle above time-outs. Without time-outs the emblem stands in the middle.</summary>
    public required float EmblemTop { get; init; }

    public required float Score { get; init; }

    public required float ScoreAt { get; init; }

    public required float Ball { get; init; }

    public required float BallAt { get; init; }

    public required float ClockSize { get; init; }

    public required float WordSize { get; init; }

    public required float QuarterSize { get; init; }

    public required float ClockGap { get; init; }

    public required float TimeOutWidth { get; init; }

    public required float TimeOutHeight { get; init; }

    public required float TimeOutTop { get; init; }
}
