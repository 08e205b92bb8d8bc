/*
 * Draws the line-up being edited as two rows of cards and turns presses on them into swaps. The
 * selector owns the selection and the swaps; the board keeps no copy and redraws both rows from it
 * and from the sideline. A press reaches Press with the slot at that place, which either changes
 * the selector inside a PlaceChange or puts a short notice over the card. Nothing is sent to the
 * league here.
 */
using System.Numerics;
using Material.Icons;
using Zarn.Engine.Motion;
using Zarn.Events;
using Zarn.Events.Selection;
using Zarn.EventScreens;
using Zarn.EventScreens.Panels;
using Zarn.SportsData.Scores;
using Zarn.UI.Cards;
using Zarn.UI.Lineups;
using Zarn.UI.Overlays;
using Zarn.UI.Sounds;

namespace Zarn.GameCenter.Lineup;

/// <summary>
/// The field, and the bench below it. The player presses two athletes to swap them. If only one other fits, a single press is enough.
/// </summary>
internal sealed class SwapBoard : Column
{
    private const float AboveCards = 24, AboveHint = 82, HintHeight = 40, BelowHint = 40, HintIcon = 40, BenchGap = 40, PreviewWidth = 440;

    private readonly Sideline _sideline;
    private readonly LineupSwapSelector _swaps;
    private readonly LineupRow _field, _bench;
    private readonly Icon _arrow = new(MaterialIconKind.ArrowUpBold, Palette.TextDiamond4, HintIcon);
    private readonly LocalizedText _hint = new(TextStyle.Lead);

    public SwapBoard(Sideline sideline, LineupSwapSelector swaps)
    {
        (_sideline, _swaps) = (sideline, swaps);
        // A place is an index into the selector's list, so Show must give the cards to the row in
        // the same order as ActiveSlots; the bench relies on BenchSlots likewise.
        _field = new LineupRow { IsSwitch = true, Sound = "", PlacePressed = place => Press(_swaps.ActiveSlots[place]), CardHeld = place => Preview(_swaps.ActiveSlots[place]) };
        _bench = new LineupRow(gap: BenchGap) { IsSwitch = true, Sound = "", PlacePressed = place => Press(_swaps.BenchSlots[place]), CardHeld = place => Preview(_swaps.BenchSlots[place]) };
        Padding = new Insets(ListRow.SideMargin, AboveCards, ListRow.SideMargin, 0);
        Children =
        [
            _field,
            new Row { Height = AboveHint + HintHeight + BelowHint, Padding = new Insets(0, AboveHint, 0, BelowHint), Gap = 20, Children = [_arrow, _hint] },
            _bench,
        ];
        // The selector brings changes of selection and swaps, the sideline those of points,
        // modifiers and injuries. Either redraws everything.
        Follow(swaps, _ => Show());
        Follow(sideline, _ => Show());
    }

    /// <summary>Whether an athlete with a modifier would go out, who would lose it.</summary>
    public bool LosesModifier => _swaps.BenchSlots.Any(HasModifier);

    /// <summary>
    /// Looks in the sideline's line-up, not in the edited one. So an athlete moved to the bench
    /// here but not yet confirmed is still found with his modifiers, while one who was on the bench
    /// all along gives false.
    /// </summary>
    private bool HasModifier(LineupSlot slot) =>
        _sideline.Lineup.ActiveSlots.Find(played => played.HashCode == slot.CardHash) is { } player && _sideline.GetModifiers(player, _sideline.GetGame(player)).Count > 0;

    private void Show()
    {
        LineupSlot? selected = _swaps.SelectedSlot;
        IReadOnlyList<LineupSlot> targets = selected is null ? [] : _swaps.GetSwappableTargetsInLineup(selected);
        _field.Show([.. _swaps.ActiveSlots.Select(slot => Show(slot, targets))]);
        _bench.Show([.. _swaps.BenchSlots.Select(slot => Show(slot, targets))]);
        // The hint is hidden once no more swaps are possible.
        _hint.Active = _arrow.Active = selected is not null || !_swaps.HasSwaps || _swaps.BenchSlots.Any(slot => _swaps.GetSwappableTargetsInLineup(slot).Count > 0);
        // Without a selection, or with a bench athlete selected, somebody on the field is asked
        // for. With a field athlete selected, the hint names him and asks for his replacement.
        _hint.TextData = selected is null or { IsBenchPlayer: true } ? Texts.Game_Swap_WhoGoesOut : Texts.Game_Swap_WhoComesIn(selected.Card!.ShortNameText());
        _arrow.Color = selected is null ? Palette.TextDiamond4 : Palette.AccentText;
        _arrow.Kind = selected is { IsBenchPlayer: false } ? MaterialIconKind.ArrowDownBold : MaterialIconKind.ArrowUpBold;
    }

    /// <summary>
    /// With a selection, only that slot and its targets are available; without one, each slot that
    /// can be undone or has a target. Of several marks the first wins: undo, then modifier, then
    /// trouble.
    /// </summary>
    private LineupCard Show(LineupSlot slot, IReadOnlyList<LineupSlot> targets) => new()
    {
        Face = slot.Card is { } card ? _swaps.Event.GetFace(card) : null,
        Points = EventTexts.Points(_sideline.Score is { } score ? PointsOf(slot, score) : null),
        IsSelected = slot == _swaps.SelectedSlot,
        IsAvailable = _swaps.SelectedSlot is { } selected
            ? slot == selected || targets.Contains(slot)
            : _swaps.CanUndo(slot) || _swaps.GetSwappableTargetsInLineup(slot).Count > 0,
        Mark = slot.IsBenchPlayer && _swaps.CanUndo(slot) ? CardMark.Undo
            : HasModifier(slot) ? CardMark.Modifier
            : slot.Card is { } athlete ? _sideline.GetTrouble(athlete)?.Mark
            : null,
    };

    /// <summary>Shows a card in large. A press turns it over.</summary>
    private void Preview(LineupSlot slot)
    {
        if (slot.Card is not { } card)
            return;
        Card picture = new(_swaps.Event.GetFace(card), PreviewWidth);
        new GenericModalPopup(card.ShortNameText(), _sideline.GetTrouble(card)?.StatusName ?? default)
        {
            HasCross = true,
            Content = new Row { Along = Align.Centre, Children = [new CardButton(picture) { Sound = "", Press = () => picture.Turn() }] },
        }.Open(this);
    }

    /// <summary>Whoever comes in starts at 0, whatever he did on the bench. What somebody has earned on the field still counts when he goes out.</summary>
    private static float PointsOf(LineupSlot slot, DeckScore score) => (slot.IsBenchPlayer ? score.OfFieldOrBench(slot.CardHash) : score.Of(slot.CardHash))?.TotalScore ?? 0;

    /// <summary>
    /// The targets are read before the selector changes. An exchange is an undo or a press on a
    /// target of the selected slot, and needs just one press on the selector. Example: with nothing
    /// selected, a bench athlete with one target is selected and his target pressed at once; with
    /// two targets he stays selected and waits for the second press.
    /// </summary>
    private void Press(LineupSlot slot)
    {
        IReadOnlyList<LineupSlot> targets = _swaps.GetSwappableTargetsInLineup(slot);
        bool isExchange = _swaps.CanUndo(slot) || (_swaps.SelectedSlot is { } selected && _swaps.GetSwappableTargetsInLineup(selected).Contains(slot));
        if (!isExchange && targets.Count == 0)
        {
            SayNobodyFits(slot);
            this.PlaySfx(Sfx.Click);
            return;
        }
        bool isHeard = PlaceChange.Play([.. _field.Places, .. _bench.Places], () =>
        {
            _swaps.Press(slot);
            // The check of SelectedSlot keeps a press that didn't leave this slot selected from
            // going on to swap it.
            if (!isExchange && _swaps.SelectedSlot == slot && targets is [var only])
                _swaps.Press(only);
        });
        if (!isHeard)
            this.PlaySfx(Sfx.Click);
    }

    private void SayNobodyFits(LineupSlot slot)
    {
        // The index in the selector's list is also the index of the card in its row. The slot must
        // be in that list, or the index would be -1.
        CardPlace place = slot.IsBenchPlayer ? _bench.Places[_swaps.BenchSlots.ToList().IndexOf(slot)] : _field.Places[_swaps.ActiveSlots.ToList().IndexOf(slot)];
        // Removes an earlier notice that is still showing, so that they don't pile up.
        Find<NobodyFits>()?.Destroy();
        Children.Add(new NobodyFits(place.AreaIn(this)) { OutOfLayout = true });
    }

    /// <summary>Covers a card for three seconds, to say that no other athlete can be swapped with it.</summary>
    private sealed class NobodyFits : Box
    {
        private const float Side = 24, TextHeight = 72, Margin = 40, Lasts = 3;

        private readonly LocalizedText _text = new(Texts.Game_Swap_NobodyFits, TextStyle.Label) { Place = Place.Centre() };

        public NobodyFits(Area card) : base(Palette.Default_2, radius: 16)
        {
            // Centred on the card. The height is fixed, but the width follows the text, so the
            // notice can be wider than the card.
            Place = new Place(default, default, new(0.5f), card.Centre, new(Place.Auto, TextHeight));
            Shadow = Shadows.Passing;
            // Presses go through to the card below while the notice is visible.
            BlocksInput = false;
            Children = [_text];
        }

        /// <summary>
        /// Adds the side margin twice: a text 200 wide gives a box of 248.
        /// </summary>
        protected override Vector2 MeasureContent(float width) => _text.Measure(width) + new Vector2(2 * Side, 0);

        protected override void OnStarted()
        {
            base.OnStarted();
            // The automatic width is known only after a layout, and KeepInsideCanvas needs it to
            // move the notice away from the edge.
            Stage.Current.LayOut();
            KeepInsideCanvas(Margin);
            // The three seconds lie between the two fades, and the notice removes itself after the
            // second.
            this.FadeTo(1, Motions.Quick).From(0).Then(() => this.FadeTo(0, Motions.Quick).Delay(Lasts).Then(Destroy));
        }
    }
}
