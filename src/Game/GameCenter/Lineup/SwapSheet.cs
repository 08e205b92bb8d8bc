using Material.Icons;
using Zarn.Engine;
using Zarn.Engine.Drawing;
using Zarn.Engine.Layout;
using Zarn.Engine.Motion;
using Zarn.Engine.Text;
using Zarn.Events;
using Zarn.Events.Selection;
using Zarn.EventScreens;
using Zarn.EventScreens.Panels;
using Zarn.Localisation;
using Zarn.Online;
using Zarn.UI;
using Zarn.UI.Cards;
using Zarn.UI.Colors;
using Zarn.UI.Lineups;
using Zarn.UI.Overlays;
using Zarn.UI.Sounds;

namespace Zarn.GameCenter.Lineup;

/// <summary>Lets athletes on the field and on the bench change places, while the game goes on above.</summary>
internal sealed class SwapSheet : Sheet
{
    private const float TopAt = 640, BarHeight = 144, AboveCards = 24, HintHeight = 40, AroundHint = 82, BelowHint = 40, HintIcon = 40, BenchGap = 40;

    private readonly Sideline _sideline;
    private readonly IEventManager _events;
    private readonly LineupSwapSelector _selector;
    private readonly LineupRow _field, _bench;
    private readonly LocalizedText _salary, _hint;
    private readonly Element _left;
    private readonly Icon _arrow;
    private readonly FootButtons _foot;
    private readonly Button _plain, _next;
    private readonly HashSet<int> _modified;
    private bool _isAsking;

    private SwapSheet(Sideline sideline, IEventManager events, Parts parts) : base(parts.Bar, parts.Content, shade: false)
    {
        (_sideline, _events, _selector) = (sideline, events, new LineupSwapSelector(sideline.Event, sideline.Lineup));
        (_salary, _left, _hint, _arrow) = (parts.Salary, parts.Left, parts.Hint, parts.Arrow);
        _modified = [.. sideline.Lineup.ActiveSlots.Where(slot => sideline.GetModifiers(slot, sideline.GetGame(slot)).Count > 0).Select(static slot => slot.HashCode)];
        _field = new LineupRow { PlacePressed = place => Press(_selector.ActiveSlots[place]) };
        _bench = new LineupRow(gap: BenchGap) { PlacePressed = place => Press(_selector.BenchSlots[place]) };
        parts.Field.Children = [_field];
        parts.Bench.Children = [_bench];
        _plain = new Button(Texts.Game_Swap_Confirm, size: ButtonSize.Main) { Press = Confirm, Interactable = false };
        _next = new Button(Texts.Game_Swap_Confirm, ButtonKind.Primary, ButtonSize.Main) { Press = Confirm, Active = false };
        Foot = _foot = new FootButtons(new Button(Texts.Popup_Cancel, size: ButtonSize.Main) { Press = Dismiss }, _plain, _next);
        HighestTop = TopAt;
        LowestTop = TopAt;
        Follow(_selector, _ => Show());
        Follow(sideline, _ => Show());
    }

    /// <param name="sideline">The line-up.</param>
    /// <param name="events">Who asks the league.</param>
    public SwapSheet(Sideline sideline, IEventManager events) : this(sideline, events, new Parts())
    {
    }

    /// <inheritdoc/>
    protected override void Dismiss() => Forget(Leave());

    private async Task Leave()
    {
        if (_isAsking)
            return;
        if (_selector.HasSwaps && _selector.GetConfirmProblem() is null)
        {
            _isAsking = true;
            bool leaves = await new GenericModalPopup(Texts.Cancel_Swap_Popup_Tile, Texts.Cancel_Swap_Popup_Description, Texts.Cancel_Swap_Popup_Action)
                .AddConfirmAction(Texts.Popup_Yes)
                .AddCancelAction(Texts.Popup_No)
                .Ask(this);
            _isAsking = false;
            if (!leaves)
                return;
        }
        Close();
    }

    private void Show()
    {
        if (!_sideline.Event.HasLiveGame())
        {
            // Nobody can come in any more.
            Close();
            return;
        }
        LineupSlot? selected = _selector.SelectedSlot;
        IReadOnlyList<LineupSlot> targets = selected is null ? [] : _selector.GetSwappableTargetsInLineup(selected);
        _field.Show([.. _selector.ActiveSlots.Select(slot => Show(slot, targets))]);
        _bench.Show([.. _selector.BenchSlots.Select(slot => Show(slot, targets))]);
        _salary.TextData = NumberLocalizationHelper.FormatCurrency(_selector.Salary);
        int free = _selector.Event.Constraint.SalaryCap - _selector.Salary;
        _left.Children = [new Tag(UISettingsNumberFormat.FormatSalaryCapMessage(free, free < 0), free < 0 ? TagKind.Alarm : TagKind.Good)];
        _hint.TextData = selected is null || selected.IsBenchPlayer ? Texts.Game_Swap_WhoGoesOut : Texts.Game_Swap_WhoComesIn(selected.Card!.ShortNameText());
        _arrow.Color = selected is null ? Palette.TextDiamond4 : Palette.AccentText;
        _arrow.Kind = selected is { IsBenchPlayer: false } ? MaterialIconKind.ArrowDownBold : MaterialIconKind.ArrowUpBold;
        TextData? problem = _selector.GetConfirmProblem();
        bool isReady = _selector.HasSwaps && problem is null;
        // The orange is with the hint as long as somebody is chosen.
        (_next.Active, _plain.Active) = (isReady && selected is null, !isReady || selected is not null);
        _plain.Interactable = isReady;
        _foot.Notice = _selector.HasSwaps ? problem ?? default : default;
    }

    private LineupCard Show(LineupSlot slot, IReadOnlyList<LineupSlot> targets) => new()
    {
        Face = slot.Card is { } card ? _selector.Event.GetFace(card) : null,
        Points = _sideline.Score is { } score ? EventTexts.Points(PointsOf(slot, score)) : EventTexts.Unknown,
        IsSelected = slot == _selector.SelectedSlot,
        IsAvailable = _selector.SelectedSlot is null
            ? _selector.CanUndo(slot) || _selector.GetSwappableTargetsInLineup(slot).Count > 0
            : slot == _selector.SelectedSlot || targets.Contains(slot),
        Mark = slot.IsBenchPlayer && _selector.CanUndo(slot) ? CardMark.Undo : _modified.Contains(slot.CardHash) ? CardMark.Modifier : null,
    };

    /// <summary>What he has earned stays with him, wherever he is put before that is confirmed.</summary>
    private static float PointsOf(LineupSlot slot, SportsData.Scores.DeckScore score) =>
        (score.CardScores.Find(card => card.HashCode == slot.CardHash) ?? score.BenchScore.GetCardScoreForPlayer(slot.CardHash))?.TotalScore ?? 0;

    private void Press(LineupSlot slot)
    {
        IReadOnlyList<LineupSlot> targets = _selector.GetSwappableTargetsInLineup(slot);
        bool isExchange = _selector.CanUndo(slot) || (_selector.SelectedSlot is { } selected && _selector.GetSwappableTargetsInLineup(selected).Contains(slot));
        if (!isExchange && targets.Count == 0)
        {
            SayNobodyFits(slot);
            return;
        }
        (Element Place, CardFace? Face)[] before = [.. Places.Select(place => ((Element)place.Card, place.Card.Face))];
        _selector.Press(slot);
        // Where there is only one, nobody needs to choose him.
        if (!isExchange && _selector.SelectedSlot == slot && targets is [var only])
            _selector.Press(only);
        Show();
        Throw(before);
    }

    private IEnumerable<CardPlace> Places => _field.Places.Concat(_bench.Places);

    /// <summary>Whoever has another place than before flies there.</summary>
    private void Throw((Element Place, CardFace? Face)[] before)
    {
        bool isHeard = false;
        foreach (Card card in Places.Select(static place => place.Card).ToArray())
        {
            if (card.Face is not { } face || before.FirstOrDefault(one => one.Face == face).Place is not { } from || from == card)
                continue;
            card.Opacity = 0;
            Flight.Throw(new Card(face), from, card).OnKill(() => card.Opacity = 1).Then(() => card.Opacity = 1);
            if (!isHeard)
                this.PlaySfx(Sfx.Throw);
            isHeard = true;
        }
    }

    private void SayNobodyFits(LineupSlot slot)
    {
        CardPlace place = (slot.IsBenchPlayer ? _bench : _field).Places[(slot.IsBenchPlayer ? _selector.BenchSlots : _selector.ActiveSlots).ToList().IndexOf(slot)];
        Find<NobodyFits>()?.Destroy();
        Children.Add(new NobodyFits(place.AreaIn(this)));
    }

    private void Confirm() => Forget(AskLeague());

    private async Task AskLeague()
    {
        if (_isAsking)
            return;
        _isAsking = true;
        try
        {
            bool losesModifier = _selector.BenchSlots.Any(slot => _modified.Contains(slot.CardHash));
            if (losesModifier && !await AskAboutModifier())
                return;
            OnlineAsyncResult<EventLineup> swapped;
            using (Waiting.Show())
                swapped = await _selector.Confirm(_events);
            if (swapped.IsSuccess)
            {
                this.PlaySfx(Sfx.LineupSaved);
                Close();
            }
            else if (LineupRefusals.IsRefusal(swapped.Error))
            {
                // What was chosen can't be had any more.
                new Toast(Texts.Failed_Swap_Title, _sideline.Event.HasLiveGame() ? Texts.Sideline_Changed : Texts.Game_GameOver).Show();
                Close();
            }
            else
            {
                ErrorPopup.Show(swapped.Error, Texts.Failed_Swap_Title, Texts.Failed_Swap_Popup);
            }
        }
        finally
        {
            _isAsking = false;
        }
    }

    private Task<bool> AskAboutModifier() => new GenericModalPopup(Texts.Modifier_Popup_Title, Texts.Modifier_Popup_Description, Texts.Modifier_Popup_Action)
        .AddConfirmAction(Texts.Modifier_Popup_Confirm)
        .AddCancelAction(Texts.Popup_Cancel)
        .Ask(this);

    /// <summary>What the sheet is made of.</summary>
    private sealed class Parts
    {
        public Parts()
        {
            Bar = new Row
            {
                Height = BarHeight,
                Padding = new Insets(ListRow.SideMargin, 0),
                Gap = 24,
                Children = [new LocalizedText(Texts.Game_Swap, TextStyle.Title) { Grow = 1 }, Salary, Left],
            };
            Content = new Column
            {
                Padding = new Insets(ListRow.SideMargin, AboveCards, ListRow.SideMargin, 0),
                Children =
                [
                    Field,
                    new Row { Height = HintHeight + AroundHint + BelowHint, Padding = new Insets(0, AroundHint, 0, BelowHint), Gap = 20, Children = [Arrow, Hint] },
                    Bench,
                ],
            };
        }

        public LocalizedText Salary { get; } = new(TextStyle.Number, Palette.TextDiamond2);

        public Row Left { get; } = new();

        public LocalizedText Hint { get; } = new(TextStyle.Lead);

        public Icon Arrow { get; } = new(MaterialIconKind.ArrowDownBold, Palette.AccentText, HintIcon);

        public Column Field { get; } = new();

        public Column Bench { get; } = new();

        public Row Bar { get; }

        public Column Content { get; }
    }

    /// <summary>Lies over a card for three seconds.</summary>
    private sealed class NobodyFits : Box
    {
        private const float Side = 24, TextHeight = 72, Margin = 40;
        private const float Lasts = 3;

        private readonly LocalizedText _text = new(Texts.Game_Swap_NobodyFits, TextStyle.Label) { Place = Place.Centre() };

        public NobodyFits(Area card) : base(Palette.Default_2, radius: 16)
        {
            Place = new Place(default, default, new(0.5f), card.Centre, new(Place.Auto, TextHeight));
            Shadow = new Shadow(16, 40, Color.Rgb(0).Fade(0.4f));
            BlocksInput = false;
            Children = [_text];
        }

        protected override System.Numerics.Vector2 MeasureContent(float width) => _text.Measure(width) + new System.Numerics.Vector2(2 * Side, 0);

        protected override void OnStarted()
        {
            base.OnStarted();
            Stage.Current.LayOut();
            KeepInsideCanvas(Margin);
            this.FadeTo(1, Motions.Quick).From(0).Then(() => this.FadeTo(0, Motions.Quick).Delay(Lasts).Then(Destroy));
        }
    }
}
