/*
 * Builds a pressable entry for one event: a head above a body of cards, points, place and medal
 * bar. The constructor picks the head and lays out the children, then follows three sources: the
 * games, the score and the place. Each source ends in the Show overload for its type, which
 * updates only its own part, so a new score doesn't touch the cards or the score bug.
 */
using SkiaSharp;
using Zarn.Events;
using Zarn.EventScreens;
using Zarn.EventScreens.Panels;
using Zarn.GameCenter.Field;
using Zarn.GameCenter.Games;
using Zarn.SportsData.Leaderboards;
using Zarn.SportsData.Scores;
using Zarn.UI.Cards;
using Zarn.UI.Football;
using Zarn.UI.Lineups;

namespace Zarn.GameCenter.LiveEvents;

/// <summary>A live event of the player in a list: its game or name, which of his athletes may score now, and the points.</summary>
internal sealed class LiveEventEntry : ButtonBase
{
    private const float BugHeight = 136, NameHeight = 112, Side = 32, CardWidth = 104, CardGap = 16, FootMargin = 38;

    private readonly WatchedEvent _event;
    private readonly ScoreBug? _bug;
    private readonly LineupRow _cards = new(CardWidth, CardGap, withPoints: false) { Grow = 1 };
    private readonly LocalizedText _points = new(EventTexts.Unknown, TextStyle.Title with { Size = 86 });
    private readonly LocalizedText _place = new(TextStyle.Small, Palette.TextDiamond3);
    private readonly ScoreBar _bar;

    public LiveEventEntry(ZarnEvent zarnEvent, GameCenterServices services)
    {
        _event = new WatchedEvent(zarnEvent, services);
        float top = NameHeight;
        Element head;
        // Only a schedule of exactly one game whose teams are found gets a score bug; otherwise
        // _bug stays null and the band of games is shown. The top follows the head: the body
        // starts at 136 below a bug, at 112 below a band.
        if (zarnEvent.ScheduleList is [var game] && EventBands.GetTeams(game) is { } teams)
            (head, top) = (_bug = new ScoreBug(teams.Away, teams.Home), BugHeight);
        else
            head = new Element { Place = Place.Top(height: NameHeight), Children = [EventBands.MakeOfGames(zarnEvent)] };
        _bar = OwnScore.MakeBar(_event, Palette.Default_3, leadsOn: false);
        Column points = new() { Gap = 22, Across = Align.End, Children = [_points, _place] };
        Column body = new()
        {
            Place = Place.Top(top, margin: Side),
            Gap = 48,
            Padding = new Insets(0, 24, 0, FootMargin),
            Children = [new Row { Gap = 24, Children = [_cards, points] }, _bar],
        };
        Place = Place.Top();
        Mask = Mask.Rounded(Panel.Radius);
        Children = [head, body];
        Follow(new GamesOfEvent(zarnEvent, services.ToldPlays), Show);
        Follow(_event.Score, Show);
        Follow(_event.Place, Show);
    }

    /// <summary>Whether this is the event that the player is watching.</summary>
    public bool IsWatched { get; init; }

    protected override bool IsPicture => true;

    protected override void DrawGround(SKCanvas canvas) => canvas.DrawRect(0, 0, Width, Height, Brush.Fill(Palette.Default_2));

    protected override void DrawOver(SKCanvas canvas)
    {
        const float line = 4;
        base.DrawOver(canvas);
        // A stroke is centred on its path, so the path lies 2 inside the edges with a radius 2
        // smaller: the line, 4 wide, then ends exactly at the edge.
        if (IsWatched)
            canvas.DrawRoundRect(line / 2, line / 2, Width - line, Height - line, Panel.Radius - line / 2, Panel.Radius - line / 2, Brush.Stroke(Palette.Light, line));
    }

    private void Show(IReadOnlyList<RunningGame> games)
    {
        // With a bug the list must hold its game; without one it may be empty.
        if (_bug is not null)
            _bug.Show(GameStandings.Of(games[0].LastPlay, games[0].Game.HomeTeam));
        _cards.Show([.. _event.Now.GetField().Select(slot => CardOf(slot, games))]);
    }

    /// <summary>
    /// A team with no game in the list gives null: its card isn't available and can't get the red
    /// zone mark, but still shows its trouble, if any. The slot must hold a card.
    /// </summary>
    private LineupCard CardOf(LineupPlayer slot, IReadOnlyList<RunningGame> games)
    {
        RunningGame? game = games.FirstOrDefault(one => one.Game.IsTeamPlaying(slot.GetPlayerTeam()));
        return new LineupCard
        {
            Face = _event.Event.GetFace(slot.CardValue!),
            IsAvailable = game?.Attacks(slot.GetPlayerTeam()) == true,
            // The red zone is marked only if there are several games. With a single one the field shows it.
            Mark = games.Count > 1 && game?.IsInRedZone(slot.GetPlayerTeam()) == true ? CardMark.RedZone : _event.Services.Events.Content.GetTrouble(slot.CardValue!.ZarnId)?.Mark,
        };
    }

    private void Show(DeckScore? score)
    {
        // Without a score the text says unknown rather than zero, while the bar stands at 0.
        _points.TextData = score is null ? EventTexts.Unknown : GameTexts.Points(score.TotalScore);
        _bar.Score = score?.TotalScore ?? 0;
    }

    private void Show(ProfileLeaderBoardScore? own) => _place.TextData = OwnRank.TextOf(own);
}
