using Material.Icons;
using Zarn.Events;
using Zarn.EventScreens.Panels;
using Zarn.GameCenter.Points;
using Zarn.Store;
using Zarn.Store.Cards;
using Zarn.UI.Cards;
using Zarn.UI.Lineups;
using Zarn.UI.Overlays;

namespace Zarn.GameCenter.Lineup;

/// <summary>The row of an athlete on the field: his points, his last play with points, and the modifiers on his card.</summary>
internal sealed class AthleteInPlay : Column
{
    private const int RecentPlays = 3;

    private static readonly Insets _aroundPlay = new(152, 14, 96, 29);

    private readonly Sideline _sideline;
    private readonly AthleteRow _row;
    private readonly ModifierSign _sign;
    private readonly Drawer _lastPlay = new();
    private readonly AthleteGameLine? _gameLine;
    private CardFace? _face;
    private uint _shownPlay;
    private uint? _shownAt;
    private bool _waitsForLight;

    /// <param name="sideline">The state of the line-up.</param>
    /// <param name="hasSeveralGames">Whether the event has several games, so that the row has to show his own.</param>
    public AthleteInPlay(Sideline sideline, bool hasSeveralGames)
    {
        _sideline = sideline;
        _sign = new ModifierSign { Press = ToggleModifiers };
        _row = new AthleteRow(isInGame: true) { Press = TogglePoints, Aside = [_sign] };
        _gameLine = hasSeveralGames ? new AthleteGameLine() : null;
        Children = _gameLine is null ? [_row, _lastPlay] : [_row, _lastPlay, _gameLine];
    }

    /// <summary>Called before something unfolds below him.</summary>
    public required Action<AthleteInPlay> Unfolds { get; init; }

    /// <summary>Opens the page with his points, play by play.</summary>
    public required Action<LineupPlayer> OpenPoints { get; init; }

    /// <summary>Whether the rows have to stay where they are, because the player could press the wrong one.</summary>
    public required Func<bool> MustStay { private get; init; }

    /// <summary>The light that the coach comes with.</summary>
    public required CoachLight Light { private get; init; }

    public LineupPlayer Slot { get; private set; } = new();

    /// <summary>Whether his points or modifiers are unfolded.</summary>
    public bool IsOpen => _row.Drawer.Content is not null;

    /// <summary>Whether his modifiers are unfolded.</summary>
    public bool OffersModifiers => _row.Drawer.Content is ModifierDrawer;

    private AthletePoints? Points => _sideline.Score is { } score ? AthletePoints.Of(score, Slot.HashCode, _sideline.Lineup, _sideline.Rules) : null;

    /// <summary>Folds up what is unfolded.</summary>
    public void Fold() => Open(null);

    public void Show(LineupPlayer slot)
    {
        if (slot.HashCode != Slot.HashCode)
            (_row.Drawer.Content, _lastPlay.Content, _face) = (null, null, null);
        Slot = slot;
        CardValue card = slot.CardValue!;
        AthleteGame? game = _sideline.GetGame(slot);
        IReadOnlyList<RunningModifier> modifiers = _sideline.GetModifiers(slot, game);
        AthletePoints? points = Points;
        if (OffersModifiers && game is not { IsRunning: true })
            _row.Drawer.Content = null;
        bool isCoached = _sideline.IsCoached(game);
        _waitsForLight = isCoached && Light.IsBelow(_row);
        AthleteLine line = AthleteLines.Of(_sideline, slot, _face ??= _sideline.Event.GetFace(card), points?.Total);
        _row.Show(line with
        {
            // With a single game the field shows the red zone.
            Mark = _gameLine is not null && game is { IsInRedZone: true } ? CardMark.RedZone : line.Mark,
            IsAvailable = game?.IsHisTurn != false,
            IsBoosted = isCoached && !_waitsForLight,
        });
        _row.Arrow = _row.Drawer.Content is PointsDrawer ? MaterialIconKind.ChevronUp : MaterialIconKind.ChevronDown;
        _sign.Interactable = game is { IsRunning: true };
        _sign.Show(modifiers, OffersModifiers);
        if (_row.Drawer.Content is ModifierDrawer shelf)
            shelf.Show(slot, modifiers);
        else if (_row.Drawer.Content is PointsDrawer drawer && points is not null)
            drawer.Show(points);
        // The referees may also take the points back, which corrects the play and leaves it the last one.
        if ((_shownAt != game?.LastPlayId || points?.HasPlay(_shownPlay) != true) && !MustStay())
            _lastPlay.Content = null;
        if (game is not null)
            _gameLine?.Show(game, card.Team);
    }

    /// <summary>Gives him the coach's ring once the light has reached him.</summary>
    public void MeetLight()
    {
        if (!_waitsForLight || Light.IsBelow(_row))
            return;
        _waitsForLight = false;
        _row.Boost();
    }

    /// <summary>Shows what a play has just earned him, until the next play.</summary>
    public void ShowPlay(uint playId)
    {
        // The score may arrive after the next play, so the last few plays count as new. Older ones were missed while disconnected.
        if (IsOpen || _sideline.GetGame(Slot) is not { } game || !game.Plays.TakeLast(RecentPlays).Any(play => play.Play.PlayId == playId))
            return;
        PlayOfAthlete? play = Points?.GetPlays().LastOrDefault(one => one.PlayId == playId);
        if (play is null)
            return;
        (_shownPlay, _shownAt) = (playId, game.LastPlayId);
        _lastPlay.Content = new PlayEntry(play, _face!, isSmall: true) { Padding = _aroundPlay };
    }

    private void TogglePoints() => Open(_row.Drawer.Content is PointsDrawer ? null : new PointsDrawer { Press = () => OpenPoints(Slot) });

    private void ToggleModifiers() => Open(OffersModifiers ? null : new ModifierDrawer(_sideline, Slot) { Behaviours = [new BackAction(Fold)] });

    private void Open(Element? drawer)
    {
        if (drawer is not null)
        {
            _lastPlay.Content = null;
            Unfolds(this);
        }
        _row.Drawer.Content = drawer;
        Show(Slot);
    }
}
