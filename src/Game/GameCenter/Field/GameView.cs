using Zarn.SportsData;
using Zarn.SportsData.Plays;
using Zarn.SportsData.Schedules;
using Zarn.UI.Football;
using Zarn.UI.Moments;

namespace Zarn.GameCenter.Field;

/// <summary>A watched game: the score, the last play in words, and the field.</summary>
internal sealed class GameView : Element
{
    private const float WordsAt = 208, FieldAt = 334, AthletesBelowField = 24, AthletesHeight = 90;

    private readonly GameplaySchedule _game;
    private readonly WatchedEvent _watched;
    private readonly ScoreBug _bug;
    private readonly PlayField _field;
    private readonly PlayWords _words = new() { Place = Place.TopCentre(WordsAt, Halves.TextWidth) };
    private readonly PlayAthletes _athletes;
    private PlaysOnField? _shown;

    /// <summary>The last play while the field is still drawing it, and whether it is new.</summary>
    private (InfosLastPlay Play, bool IsNew)? _untold;

    /// <param name="game">The game.</param>
    /// <param name="watched">An event that contains it.</param>
    /// <param name="fieldHeight">The height of the field, and so how close the view is.</param>
    /// <param name="fieldPressed">What a press on the field does.</param>
    public GameView(GameplaySchedule game, WatchedEvent watched, float fieldHeight = PlayField.UsualHeight, Action? fieldPressed = null)
    {
        (_game, _watched) = (game, watched);
        TeamLook road = LookOf(game.AwayTeam), home = LookOf(game.HomeTeam);
        _bug = new ScoreBug(road, home, isLarge: true);
        _field = new PlayField(road, home, fieldHeight);
        float athletesAt = FieldAt + fieldHeight + AthletesBelowField;
        _athletes = new PlayAthletes(watched.Services.FindAthlete) { Place = Place.TopCentre(athletesAt, Halves.TextWidth) };
        Place = Place.Top(height: athletesAt + AthletesHeight);
        Children = [_bug, _words, new PictureButton(_field, radius: 0) { Place = Place.Top(FieldAt, fieldHeight), Press = fieldPressed }, _athletes];
        Follow(new WatchedGame(watched.Event.Id, game, watched.Services.Plays), Show);
        Follow(watched.Score, score => _athletes.Show(watched.Now.Lineup, score));
        Follow(watched.Services.IsCutOff, _ =>
        {
            if (!IsTelling)
                HoldBackReview();
        });
    }

    /// <summary>Whether <see cref="ActionBanners"/> may cover this field.</summary>
    public bool HasBanners { private get; init; }

    /// <summary>Whether another view with banners shows the same game. Its sounds are enough for both.</summary>
    public bool IsBesideBanners => Stage.Current.Root.FindAll<GameView>().Any(one => one != this && one.HasBanners && one._game.GameKey == _game.GameKey);

    /// <summary>Whether the field is still drawing the last play.</summary>
    public bool IsTelling => _untold is not null;

    /// <summary>Raised when a play begins; true if it has just happened, false if it was missed or corrected.</summary>
    public event Action<InfosLastPlay, bool>? Begun;

    /// <summary>Raised with the same values when the field has drawn the play, or when the next one interrupts it.</summary>
    public event Action<InfosLastPlay, bool>? Told;

    /// <summary>Raised when the last play has earned points for one of the player's athletes, with the element that shows them.</summary>
    public event Action<Element, float>? Earned
    {
        add => _athletes.Earned += value;
        remove => _athletes.Earned -= value;
    }

    private PlaysInTheAir InTheAir => _watched.Services.Events.InTheAir;

    private static TeamLook LookOf(TeamId team) => TeamsDatas.GetTeamDataById(team)?.Look ?? TeamsDatas.TeamsDatabase[0].Look;

    protected override void OnDisabled()
    {
        // When the view becomes visible again it shows the present state, and doesn't announce the last play as new.
        (_shown, _untold) = (null, null);
        InTheAir.Show(this, null);
        base.OnDisabled();
    }

    private void Show(PlaysOnField plays)
    {
        EventPlayData play = plays.Last.PlayData;
        InfosLastPlay? before = _shown?.Last;
        if (before is not null && ReferenceEquals(before.PlayData, play) && before.IsTvBreak == plays.Last.IsTvBreak)
        {
            _shown = plays;
            if (!IsTelling)
                HoldBackReview();
            return;
        }
        bool isNew = plays.IsNewAfter(_shown);
        // If the referees correct a play that is still being drawn, its first end is never told.
        if (isNew && before?.PlayData.Play.PlayId != play.Play.PlayId)
            Tell();
        // A break or a correction shows the same play again. If that was new and still being drawn, it counts as new.
        _untold = (plays.Last, isNew || _untold is { IsNew: true });
        _shown = plays;
        Guard.Raise(Begun, plays.Last, isNew);
        // A kick-off is announced before it is drawn. For all other plays the banner would reveal the end.
        bool isAnnounced = plays.Last.BannerInfos?.Type == BannerType.Kickoff;
        if (isAnnounced)
        {
            Tell();
        }
        else if (isNew)
        {
            InTheAir.Show(this, play);
            _words.MakeRoom();
        }
        _field.Show(FieldSituations.Of(plays, _game.HomeTeam, _game.AwayTeam), isNew, isAnnounced && HasBanners ? Banner.Stays : 0, Tell);
    }

    private void Tell()
    {
        if (_untold is not var (play, isNew))
            return;
        _untold = null;
        HoldBackReview();
        _bug.Show(GameStandings.Of(play.PlayData, _game.HomeTeam));
        _words.Show(play, isNew);
        _athletes.Show(play, _game.AwayTeam, _watched.Now.Lineup);
        Guard.Raise(Told, play, isNew);
    }

    /// <summary>
    /// The league counts a play at once, but the field draws it only after its review. Without a connection the ruling may never come, so then the
    /// points don't wait for it.
    /// </summary>
    private void HoldBackReview() => InTheAir.Show(this, _watched.Services.IsCutOff.Value ? null : _shown?.UnderReview);
}
