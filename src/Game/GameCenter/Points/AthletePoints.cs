using Zarn.Events;
using Zarn.Events.Configuration;
using Zarn.EventScreens.Summary;
using Zarn.SportsData.Scores;
using Zarn.Store;
using Zarn.Store.Cards;

namespace Zarn.GameCenter.Points;

/// <summary>A part of an athlete's points, with its name and source.</summary>
internal sealed record PointsPart(TextData Name, float Points, PointSource Source);

/// <summary>A play that earned an athlete points.</summary>
/// <param name="PlayId">The play's id.</param>
/// <param name="Quarter">The quarter, from 5 in overtime.</param>
/// <param name="Clock">The game clock, such as "07:05".</param>
/// <param name="Name">What he did.</param>
/// <param name="Points">The sum of all parts.</param>
/// <param name="Parts">The points by action and booster.</param>
internal sealed record PlayOfAthlete(uint PlayId, int Quarter, string Clock, TextData Name, float Points, IReadOnlyList<PointsPart> Parts);

/// <summary>An athlete's points as they are shown: rounded so that all parts add up.</summary>
internal sealed class AthletePoints
{
    private const int Minute = 60;

    private readonly DeckScore _score;
    private readonly CardScore _card;
    private readonly EventLineup _lineup;
    private readonly EventConfig _config;

    private AthletePoints(DeckScore score, CardScore card, EventLineup lineup, EventConfig config)
    {
        (_score, _card, _lineup, _config) = (score, card, lineup, config);
        Total = ShownPoints.OfCards(score).GetValueOrDefault(card.HashCode);
        float[] parts = ShownPoints.Split(Total, [card.FantasyPoints, card.PlayerAbilityPoints, card.BoosterPoints, card.ModifierPoints]);
        Parts =
        [
            new(Texts.Generic_PointDisplay_Fantasy, parts[0], PointSource.Fantasy),
            new(Texts.Generic_PlayerDrawer_PlayerBooster, parts[1], PointSource.CardBooster),
            new(Texts.Generic_PlayerDrawer_TeamBooster, parts[2], PointSource.CoachBooster),
            new(Texts.Generic_PointDisplay_Modifiers, parts[3], PointSource.Modifier),
        ];
    }

    public float Total { get; }

    /// <summary>The total split by source: fantasy, card booster, coach booster, modifiers.</summary>
    public IReadOnlyList<PointsPart> Parts { get; }

    /// <summary>
    /// The points of a card in a score; zero while the score doesn't hold it. The points that an athlete earned on the bench don't count once he has
    /// come in, even if the score still lists them.
    /// </summary>
    public static AthletePoints Of(DeckScore score, int hashCode, EventLineup lineup, EventConfig config)
    {
        bool isOnField = lineup.ActiveSlots.Exists(slot => slot.HashCode == hashCode);
        return new(score, (isOnField ? score.Of(hashCode) : score.OfFieldOrBench(hashCode)) ?? new CardScore(), lineup, config);
    }

    /// <summary>The plays that earned him points, the first one first.</summary>
    public IReadOnlyList<PlayOfAthlete> GetPlays() => [.. Divide(_card, Total).Select(part => Describe(part.Play, part.Points))];

    /// <summary>Whether he has earned or lost points in a play.</summary>
    public bool HasPlay(uint playId) => _card.StatsScores.Exists(action => action.PlayId == playId);

    /// <summary>Splits a card's total into rounded points for each play, which add up to it.</summary>
    public static IEnumerable<(IReadOnlyList<StatsScores> Play, float Points)> Divide(CardScore card, float total)
    {
        CardScore inOrder = new()
        {
            StatsScores = [.. card.StatsScores.OrderBy(static action => action.Quarter).ThenByDescending(static action => action.QuarterRemainingSeconds).ThenBy(static action => action.PlayId)],
        };
        IReadOnlyList<StatsScores>[] plays = [.. inOrder.StatsScores.Select(static action => action.Quarter).Distinct().SelectMany(quarter => PlayPointLines.GetPlays(inOrder, quarter))];
        return plays.Zip(ShownPoints.Split(total, [.. plays.Select(SumOf)]));
    }

    private static float SumOf(IReadOnlyList<StatsScores> play) => play.Sum(static action => action.TotalScore);

    private PlayOfAthlete Describe(IReadOnlyList<StatsScores> play, float points)
    {
        StatsScores last = play[^1];
        // Named after what decided its points: a long catch that ends in a lost fumble is still one that earned points.
        StatsScores decisive = play.LastOrDefault(action => Math.Sign(action.TotalScore) == Math.Sign(points)) ?? last;
        IReadOnlyList<PointLine> lines = PlayPointLines.GetLines(play, _card, _score.ModifierScores, _lineup.Modifiers);
        float[] shown = ShownPoints.Split(points, [.. lines.Select(static line => line.Points)]);
        return new PlayOfAthlete(
            last.PlayId,
            last.Quarter,
            $"{last.QuarterRemainingSeconds / Minute:00}:{last.QuarterRemainingSeconds % Minute:00}",
            ScoreLocalizationHelper.GetActionName(decisive.Action),
            points,
            [.. lines.Select((line, index) => new PointsPart(NameOf(line), shown[index], line.Source))]);
    }

    private TextData NameOf(PointLine line) => line.Source switch
    {
        PointSource.CardBooster => Texts.Points_CardBooster((int)Math.Round(100 * line.Points / line.Action!.FantasyPoints)),
        PointSource.CoachBooster => Texts.Points_CoachBooster(_config.CoachBooster.GetValueInt()),
        PointSource.Modifier => _config.FreeModifiers.Modifiers.Find(one => one.Id == line.ModifierId) is { Abilities: [var ability, ..] } modifier
            ? Texts.Points_Modifier(ModifiersDatas.GetModifierReducedName(modifier.Name), ModifiersDatas.GetModifierMultiplyTxt(ability))
            : Texts.Generic_PointDisplay_Modifiers,
        _ => ScoreLocalizationHelper.GetActionWithYards(line.Action!),
    };
}
