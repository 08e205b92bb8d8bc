using Zarn.Engine.Motion;
using Zarn.Events;
using Zarn.EventScreens;
using Zarn.EventScreens.Summary;
using Zarn.SportsData;
using Zarn.SportsData.Leaderboards;
using Zarn.SportsData.Plays;
using Zarn.SportsData.Schedules;
using Zarn.SportsData.Scores;
using Zarn.Store.Rewards;
using Zarn.UI.Moments;
using Zarn.UI.Sounds;

namespace Zarn.GameCenter.Result;

/// <summary>The result of an event: the points, place and medal of the player's line-up, and its rewards.</summary>
internal sealed class ResultPage : Page
{
    private const float TitleAt = 560, RankAt = 622, ManagersAt = 884, PointsAt = 1024, PartsAt = 1130, PartHeight = 72, OfficialAt = 1570, RewardsAt = 1500;
    private const float CountsFrom = 0.3f, MedalLands = 3.3f;

    private static readonly Pace _counting = new(3, Eases.InQuart);

    /// <summary>Time to see the winner, the points, the place and the medal.</summary>
    private static readonly TimeSpan _firstLook = TimeSpan.FromSeconds(30);

    // A fixed colour, because the stadium behind it is dark in the light look too.
    private static readonly Color _pale = Color.Rgb(0xCAD3E5);

    private readonly WatchedEvent _watched;
    private readonly ClosingSplash? _splash;
    private readonly MedalStage _stage = new();
    private readonly LocalizedText _title = new(TextStyle.Body, _pale) { Place = Place.Top(TitleAt), Align = Align.Centre };
    private readonly LocalizedText _rank = new(EventTexts.Unknown, TextStyle.Hero with { Size = 320 }, Palette.Chalk) { Place = Place.Top(RankAt, margin: ListRow.SideMargin), Align = Align.Centre };
    private readonly LocalizedText _managers = new(EventTexts.Unknown, TextStyle.Body, _pale) { Place = Place.Top(ManagersAt), Align = Align.Centre };
    private readonly LocalizedText _points = new(EventTexts.Unknown, TextStyle.Score);
    private readonly LocalizedText[] _parts = [.. Enumerable.Range(0, 4).Select(static _ => new LocalizedText(EventTexts.Unknown, TextStyle.Number))];
    private readonly Row _official;
    private readonly Row _rewards = new() { Place = Place.TopCentre(RewardsAt) };
    private readonly Button _next;
    private readonly TimeSpan _opened = Time.Real;
    private DeckScore? _score;
    private ProfileLeaderBoardScore? _own;

    public override Disturbance Allows => Time.Real < _opened + _firstLook ? Disturbance.None : Disturbance.Toast;

    private bool IsOfficial => _own is { IsLive: false };

    /// <param name="watched">The event.</param>
    /// <param name="splash">Shown first, with the winner of the game; null for an event with several games.</param>
    public ResultPage(WatchedEvent watched, ClosingSplash? splash)
    {
        (_watched, _splash) = (watched, splash);
        _official = MakeCountdown(watched.Event.Dates?.Availability?.End ?? default);
        Button summary = new(Texts.Result_Summary, ButtonKind.Secondary, ButtonSize.Main) { Press = () => watched.Services.Events.Destinations.OpenSummary(watched.Event) };
        _next = new Button(Texts.Button_ToTheEvents, ButtonKind.Primary, ButtonSize.Main) { Press = GoOn };
        Children =
        [
            _stage,
            _title, _rank, _managers,
            new Row { Place = Place.TopCentre(PointsAt, ListWidth, 80), Children = [new LocalizedText(Texts.Result_YourPoints, TextStyle.Lead) { Grow = 1 }, _points] },
            new Column
            {
                Place = Place.TopCentre(PartsAt, ListWidth, _parts.Length * PartHeight),
                Children =
                [
                    PartOf(Texts.Generic_PointDisplay_Fantasy, _parts[0]),
                    PartOf(Texts.Generic_PointDisplay_Ability, _parts[1]),
                    PartOf(Texts.Generic_PointyType_ManagerBooster, _parts[2]),
                    PartOf(Texts.Generic_PointDisplay_Modifiers, _parts[3]),
                ],
            },
            _official,
            _rewards,
            new FootButtons(summary, _next),
        ];
        Add(UI.Sounds.MusicState.EventResult());
        Follow(watched.Score, Show);
        Follow(watched.Place, Show);
        Follow(watched.Services.Events.Claims.PlayerClaims, _ => ShowRewards());
        // A pack among the rewards can be named only once the offers are loaded.
        Follow(watched.Services.Events.Store.Offers, _ => ShowRewards());
        if (splash is null)
            return;
        Children.Add(splash);
        splash.Opened += Count;
        splash.Play();
    }

    private static float ListWidth => Stage.UsualCanvas.X - 2 * ListRow.SideMargin;

    /// <summary>How far the points have counted up, from 0 to 1.</summary>
    private float Counted
    {
        get;
        set
        {
            field = value;
            Write();
        }
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        if (_splash is null)
            Count();
    }

    /// <summary>
    /// Counts down to the expected time of the official result. It may take longer, because a game lasts longer or the league is slow.
    /// </summary>
    private static Row MakeCountdown(DateTime expected)
    {
        LocalizedText words = new(Texts.Result_OfficialIn, TextStyle.Body, Palette.TextDiamond2);
        Countdown countdown = new(expected, TextStyle.Number);
        countdown.Over += () =>
        {
            countdown.Active = false;
            words.TextData = Texts.Result_OfficialPending;
        };
        return new Row { Place = Place.TopCentre(OfficialAt), Gap = 20, Children = [words, countdown] };
    }

    private static Row PartOf(TextData name, LocalizedText points) => new()
    {
        Height = PartHeight,
        Children = [new LocalizedText(name, TextStyle.Body, Palette.TextDiamond2) { Grow = 1 }, points],
    };

    /// <summary>Shows the rewards. The league gives them when the result is official, which may happen while the page is open.</summary>
    private void ShowRewards()
    {
        IReadOnlyList<Prize>? rewards = _watched.Services.Events.FindRewards(_watched.Event);
        _rewards.Children = rewards is null ? [] : [PrizeRewards.Show(rewards)];
        _next.Text = rewards is null ? Texts.Button_ToTheEvents : Texts.Claim_YourRewards;
        ShowOfficial();
    }

    private void ShowOfficial() => _official.Active = _rewards.Children.Count == 0 && !IsOfficial;

    /// <summary>
    /// Leads to the rewards if there are any. Otherwise to the upcoming events if the result is official, or else to the past event, where
    /// the rewards will appear.
    /// </summary>
    private void GoOn()
    {
        if (_rewards.Children.Count > 0)
            _watched.Services.Events.Destinations.ClaimRewards(_watched.Event);
        else if (IsOfficial)
            _watched.Services.Events.Destinations.GoToUpcomingEvents();
        else
            _watched.Services.Events.Destinations.GoToWeek(_watched.Event.Week.Infos);
    }

    /// <summary>Makes the splash with the winner of a game; null when a team is unknown to this version.</summary>
    public static ClosingSplash? MakeSplash(GameplaySchedule game, PlayData end)
    {
        if (TeamsDatas.GetTeamDataById(game.AwayTeam)?.Look is not { } road || TeamsDatas.GetTeamDataById(game.HomeTeam)?.Look is not { } home)
            return null;
        TextData words = end.AwayScore == end.HomeScore ? Texts.Game_Tie : Texts.Game_Wins(TextData.Literal(end.AwayScore > end.HomeScore ? road.Name : home.Name));
        return new ClosingSplash((road, end.AwayScore), (home, end.HomeScore), words);
    }

    private void Count()
    {
        new TweenSequence().For(this)
            .Call(CountsFrom, () => this.PlaySfx(Sfx.Count))
            .Insert(CountsFrom, this.Animate(() => Counted, value => Counted = value, 1, _counting))
            .Then(() => this.StopSfx(Sfx.Count));
        if (FindTarget() is { } target)
            _stage.DropMedal(MedalLands, () => this.PlaySfx(Sfx.Stamp(target.Rank)));
    }

    private EventScoreTarget? FindTarget() =>
        _score is { } score ? ScoreTargetHelper.GetCurrentScoreTarget(_watched.Services.Events.GetScoreTargets(_watched.Event), score.TotalScore) : null;

    private void Show(DeckScore? score)
    {
        _score = score;
        _stage.Medal = FindTarget()?.Rank.GetMetal();
        Write();
    }

    private void Show(ProfileLeaderBoardScore? own)
    {
        _own = own;
        // Until the league makes the ranking official, places may change.
        bool isOfficial = own is { IsLive: false };
        _title.TextData = isOfficial ? Texts.Generic_Rank_Official : Texts.Generic_Rank_Unofficial;
        ShowOfficial();
        _rank.TextData = own is null ? EventTexts.Unknown : NumberLocalizationHelper.FormatPosition(own.Position);
        _managers.TextData = own is { ProfileCount: > 0 } ? NumberLocalizationHelper.FormatTotalParticipants(own.ProfileCount) : EventTexts.Unknown;
        Write();
    }

    private void Write()
    {
        Write(_points, _score?.TotalScore ?? _own?.Score);
        float[]? parts = _score is null ? null : ShownPoints.PartsOf(_score);
        for (int i = 0; i < _parts.Length; i++)
            Write(_parts[i], parts?[i]);

        void Write(LocalizedText text, float? points)
        {
            if (points is { } known)
                text.Count(GameTexts.Points(known * Counted));
            else
                text.TextData = EventTexts.Unknown;
        }
    }
}
