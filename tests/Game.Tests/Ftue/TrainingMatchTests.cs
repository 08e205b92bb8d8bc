using Zarn.Events;
using Zarn.Events.Configuration;
using Zarn.Ftue.Scripted;
using Zarn.Game.Tests.Playthroughs;
using Zarn.SportsData.Plays;
using Zarn.SportsData.Schedules;
using Zarn.SportsData.Scores;

namespace Zarn.Game.Tests.Ftue;

/// <summary>The match of the lessons, with the line-up that the player gets there.</summary>
public sealed class TrainingMatchTests
{
    private const uint Touchdown = 3203, Fumble = 3362;

    [Fact]
    public void Playing_as_the_lessons_teach_wins_a_medal_and_only_watching_does_not()
    {
        using Playthrough play = Playthrough.Start();
        play.ComeIn();
        // What the lessons teach of modifiers holds in the league's games.
        Assert.Equivalent(Playthrough.Universe.Events.Config.Config.Value.FreeModifiers.Modifiers, FtueGameConfiguration.ReadModifiers().Modifiers, strict: true);

        (FakeDataProvider watched, ZarnEvent match) = Begin();
        int plays = 0;
        watched.Match.OnNewPlayByPlay += _ => plays++;
        watched.Match.OnEventCompleted += () => Assert.Equal(KtzPlayType.EndGame, watched.Match.GetLastPlayForGame(match.Games[0].Id)!.Play.PlayType);
        ILive<DeckScore?> told = watched.Match.GetDeckScore(match);
        while (!watched.Match.IsOver)
            watched.Match.SendNextPlay();
        // The points come a moment after their play, because they would give away its result.
        Assert.Equal(0, told.Value!.TotalScore);
        play.Run(TimeSpan.FromSeconds(0.1));
        Assert.Equal(watched.Match.TotalScore, told.Value.TotalScore);
        Assert.Equal(FtueGameConfiguration.ReadPlays().Count, plays);
        Assert.Equal(22.35f, watched.Match.TotalScore, 2);
        Assert.Null(ScoreTargetHelper.GetCurrentScoreTarget(match.TargetThresholds, watched.Match.TotalScore));

        // The player uses a modifier before the touchdown, replaces two athletes after the fumble, and calls the coach for the end.
        (FakeDataProvider played, match) = Begin();
        ModifierConfig modifier = played.EventScreens.Config.Value.FreeModifiers.Modifiers.Last(static one => one.Name == "PASSING TOUCHDOWN");
        played.Match.SendAllPlaysUntilPlayId(Touchdown);
        play.Wait(played.Events.ApplyFreeModifier(match, 0, modifier));
        Assert.Equal(30 - (int)modifier.Cost, played.Store.PlayerCurrencies.Value.AdrenalineQuantity);
        played.Match.SendNextPlay();
        played.Match.SendAllPlaysUntilPlayId(Fumble);
        played.Match.SendNextPlay();
        play.Wait(played.Events.SwapLineup(match, [Exchange(match, 0, 1), Exchange(match, 2, 0)]));
        play.Wait(played.Events.ApplyCoachBooster(match, match.Games[0].Id));
        while (!played.Match.IsOver)
            played.Match.SendNextPlay();
        Assert.NotNull(ScoreTargetHelper.GetCurrentScoreTarget(match.TargetThresholds, played.Match.TotalScore));
        Assert.Equal(2, match.Lineup!.BenchedSlots.Count(static slot => slot.Locked));

        static (FakeDataProvider, ZarnEvent) Begin()
        {
            GameplayScheduleManager games = new();
            ZarnEvent match = new FtueGameConfiguration(Playthrough.Ways.Cards.CreateCard).ReadMatch(games);
            FakeDataProvider data = new(Playthrough.Ways.GameCenter, Playthrough.Ways.Cards, [match], games, FtueGameConfiguration.ReadPlays(), Playthrough.Ways);
            data.Store.Give(new() { AdrenalineQuantity = 30 }, []);
            return (data, match);
        }
    }

    private static Swap Exchange(ZarnEvent match, int place, int onBench) =>
        new(match.Lineup!.ActiveSlots[place].CardId, match.Lineup.BenchedSlots[onBench].CardId, place, onBench);
}
