using Zarn.Events;
using Zarn.Events.Configuration;
using Zarn.Events.Selection;
using Zarn.EventScreens;
using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.Online.Tracking;
using Zarn.SportsData;
using Zarn.SportsData.Athletes;
using Zarn.SportsData.Plays;
using Zarn.SportsData.Schedules;
using Zarn.SportsData.Scores;
using Zarn.Store.Cards;
using Zarn.UI.Football;
using Zarn.UI.Overlays;

namespace Zarn.GameCenter.Lineup;

/// <summary>A modifier on a card, and the time that it has left; null until the next play starts it.</summary>
internal readonly record struct RunningModifier(ModifierConfig Modifier, string? TimeLeft);

/// <summary>
/// The state of the player's line-up during a game, and the ways to help it with modifiers and the coach booster. Only one request runs at a
/// time: a second press before the league's answer does nothing.
/// </summary>
internal sealed class Sideline(WatchedEvent watched) : ViewOfPlays<Sideline>(watched.Event.Id, watched.Services.ToldPlays)
{
    private readonly EventScreenServices _services = watched.Services.Events;
    private Guid? _bought;
    private int _boughtFor;
    private bool _isCallingCoach;

    /// <summary>The modifiers that the log has named as unknown, before and after the score held them, because every play asks for them.</summary>
    private readonly HashSet<int> _unscored = [], _unknown = [];

    public override Sideline Value => this;

    public ZarnEvent Event => watched.Now;

    public EventLineup Lineup => Event.Lineup ?? new EventLineup();

    public DeckScore? Score => watched.Score.Value;

    public EventConfig Rules => _services.Config.Value;

    public int Adrenaline => _services.Store.PlayerCurrencies.Value.AdrenalineQuantity;

    /// <summary>How much adrenaline may still be spent in the event.</summary>
    public int AdrenalineAllowed => Lineup.GetAdrenalineLeft(Event.Constraint);

    public bool CanSwap => new LineupSwapSelector(Event, Lineup).CanSwapAnybody;

    /// <summary>The game in which the coach booster would work; null while there is none.</summary>
    public GameplaySchedule? CoachGame => FindCoachGame(Event, Plays);

    public CoachStanding Coach
    {
        get
        {
            CoachBoosterConfig coach = Rules.CoachBooster;
            CoachStanding standing = new() { Left = Lineup.GetCoachBoostersLeft(coach), Total = coach.NumberOfActivation, IsAsked = _isCallingCoach };
            return GetRunningBooster() is var (_, booster)
                ? standing with { Bonus = Texts.Modifier_Bonus(coach.GetValueInt()), TimeLeft = TextData.Literal(booster.TimeLeft) }
                : standing;
        }
    }

    /// <summary>The tip for the coach booster's sign, which depends on its state.</summary>
    public TextData CoachTip => GetRunningBooster() is { Effect.HasBegun: false } ? Texts.Generic_CoachBooster_Activating
        : Lineup.GetCoachBoostersLeft(Rules.CoachBooster) == 0 ? Texts.Generic_CoachBooster_Empty
        : Event.IsMultiGameEvent() && CoachGame is { } game ? Texts.CoachBooster_InGame(GameTexts.Pairing(game))
        : Texts.CoachBooster_Title;

    /// <summary>
    /// The coach booster works in a single game: the live one with most of the player's athletes, and of equal ones that which lasts longest. In
    /// a game without them he would help nobody.
    /// </summary>
    public static GameplaySchedule? FindCoachGame(ZarnEvent zarnEvent, IPlayProvider plays)
    {
        return zarnEvent.ScheduleList
            .Where(game => CountAthletes(game) > 0)
            .Select(game => new AthleteGame(game, TeamId.None, plays.GetAllGamePlay(game.GameKey)))
            .Where(static game => game is { IsRunning: true, LastPlay.PlayType: > KtzPlayType.Game })
            .MaxBy(game => (CountAthletes(game.Schedule), GameTimeCompute.GetSecondsLeft(game.LastPlay)))?.Schedule;

        int CountAthletes(GameplaySchedule game) => zarnEvent.Lineup?.ActiveSlots.Count(slot => game.IsTeamPlaying(slot.GetPlayerTeam())) ?? 0;
    }

    /// <summary>An athlete's expected points; null while unknown.</summary>
    public float? GetProjection(CardValue card) => _services.GetProjection(Event, card);

    /// <summary>An injury or another reason why an athlete may not play; null when there is none.</summary>
    public StatusUiData? GetTrouble(CardValue card) => _services.Content.GetTrouble(card.ZarnId);

    /// <summary>The game of a slot's athlete; null when his team doesn't play in the event.</summary>
    public AthleteGame? GetGame(LineupPlayer slot)
    {
        TeamId team = slot.GetPlayerTeam();
        return Event.ScheduleList.FirstOrDefault(game => game.IsTeamPlaying(team)) is { } game ? new AthleteGame(game, team, Plays.GetAllGamePlay(game.GameKey)) : null;
    }

    /// <summary>Whether the coach booster will raise his points in the next play.</summary>
    public bool IsCoached(AthleteGame? game) => game is { HasBall: true } && GetRunningBooster()?.Game == game.Schedule.GameKey;

    /// <summary>The modifiers on a slot's card: active ones, and those that begin with the next play.</summary>
    public IReadOnlyList<RunningModifier> GetModifiers(LineupPlayer slot, AthleteGame? game)
    {
        if (game is not { IsRunning: true })
            return [];
        List<RunningModifier> running = [];
        foreach (ModifierActivation bought in Lineup.Modifiers.Where(bought => bought.HashCode == slot.HashCode))
        {
            ModifierScores? told = Score?.ModifierScores.Find(one => one.ModifierHashCode == bought.ModifierHashCode);
            if (Rules.FreeModifiers.Modifiers.Find(one => one.Id == bought.ModifierId) is not { } modifier)
            {
                if (told is null && _unscored.Add(bought.ModifierHashCode))
                    Logger.WarningAll(LogCategory.Lineups, "Cannot place temporary modifier with ID {0} on player {1}", bought.ModifierId, slot.Id);
                else if (told is not null && _unknown.Add(bought.ModifierHashCode))
                    Logger.WarningAll(LogCategory.Lineups, "Cannot place modifier with hash : {0} on player {1}", bought.ModifierHashCode, slot.CardId);
                continue;
            }
            BoughtEffect effect = new(new EffectSpan(bought.StartDate, (int)modifier.Time), told, game);
            if (effect.TimeLeft is { } left)
                running.Add(new RunningModifier(modifier, effect.HasBegun ? left : null));
        }
        return running;
    }

    /// <summary>Whether this modifier is being bought for this slot.</summary>
    public bool IsBuying(LineupPlayer slot, ModifierConfig modifier) => _bought == modifier.Id && _boughtFor == slot.HashCode;

    public bool CanBuy(ModifierConfig modifier) => _bought is null && !_isCallingCoach && modifier.Cost <= Math.Min(Adrenaline, AdrenalineAllowed);

    /// <summary>Buys a modifier for an athlete on the field, and shows an error if that fails. True if it worked.</summary>
    public async Task<bool> Buy(LineupPlayer slot, ModifierConfig modifier)
    {
        if (!CanBuy(modifier))
        {
            if (modifier.Cost > Math.Min(Adrenaline, AdrenalineAllowed))
                Logger.WarningLocal(LogCategory.GameCenter, "Tried to purchase a modifier without having enough money");
            return false;
        }
        (_bought, _boughtFor) = (modifier.Id, slot.HashCode);
        Tell();
        OnlineAsyncResult<EventLineup> applied = await _services.Events.ApplyFreeModifier(Event, slot.Id, modifier);
        if (applied.End is { } end)
            applied = await OnItsWay.Show(end);
        _bought = null;
        Tell();
        if (applied.Failed)
            Explain(applied.Error, Texts.Modifier_Failed, GetGame(slot) is not { IsRunning: true });
        return applied.IsSuccess;
    }

    /// <summary>Opens the popup that sells adrenaline.</summary>
    public void BuyAdrenaline() => _services.Destinations.BuyAdrenaline(AdrenalineAllowed);

    /// <summary>Uses the coach booster, and shows an error if that fails.</summary>
    public async Task CallCoach()
    {
        if (!Coach.IsReady || CoachGame is not { } game)
            return;
        _isCallingCoach = true;
        Tell();
        OnlineAsyncResult<EventLineup> applied = await _services.Events.ApplyCoachBooster(Event, game.GameKey);
        if (applied.End is { } end)
            applied = await OnItsWay.Show(end);
        _isCallingCoach = false;
        Tell();
        if (applied.Failed)
            Explain(applied.Error, Texts.CoachBooster_Failed, CoachGame is null);
        else
            TrackingEvents.SendCoachBoosterApplied(new TrackedEvent(Event.Id, Event.GroupId), game.GameTimeUTC, applied.Result.GetCoachBoostersLeft(Rules.CoachBooster));
    }

    protected override void Begin()
    {
        _services.Events.AvailableEvents.Changed += Tell;
        _services.Config.Changed += Tell;
        _services.Content.CurrentWeekInfos.Changed += Tell;
        _services.Store.PlayerCurrencies.Changed += Tell;
        watched.Score.Changed += Tell;
        base.Begin();
    }

    protected override void End()
    {
        _services.Events.AvailableEvents.Changed -= Tell;
        _services.Config.Changed -= Tell;
        _services.Content.CurrentWeekInfos.Changed -= Tell;
        _services.Store.PlayerCurrencies.Changed -= Tell;
        watched.Score.Changed -= Tell;
        base.End();
    }

    protected override bool IsAbout(GameId game) => Event.HasGame(game);

    private static void Explain(Code error, TextData title, bool isGameOver)
    {
        TextData reason = isGameOver ? Texts.Game_GameOver : LineupRefusals.IsRefusal(error) ? Texts.Sideline_Changed : Texts.Sideline_NoAnswer;
        new Toast(title, reason) { IsAlert = true }.Show();
    }

    private (GameId Game, BoughtEffect Effect)? GetRunningBooster()
    {
        foreach (CoachBoosterActivation booster in Lineup.CoachBoosters)
        {
            if (Event.ScheduleList.FirstOrDefault(game => game.GameKey == booster.GameId) is not { } game
                || new AthleteGame(game, TeamId.None, Plays.GetAllGamePlay(game.GameKey)) is not { IsRunning: true } running)
                continue;
            CoachBoosterScores? told = Score?.CoachBoosterScores.Find(one => one.GameId == booster.GameId && one.StartDate == booster.StartDate);
            BoughtEffect effect = new(booster.Span, told, running);
            if (effect.TimeLeft is not null)
                return (game.GameKey, effect);
        }
        return null;
    }
}
