using System.Numerics;
using Zarn.Ads;
using Zarn.Events;
using Zarn.Events.Selection;
using Zarn.EventScreens.Panels;
using Zarn.Online;
using Zarn.Online.Tracking;
using Zarn.Store.Cards;
using Zarn.UI.Cards;
using Zarn.UI.Lineups;
using Zarn.UI.Overlays;
using Zarn.UI.Sounds;

namespace Zarn.EventScreens.Registration;

/// <summary>The page on which the player puts a line-up together: its slots above, the cards to choose from below.</summary>
internal sealed class EventRegistration : Page
{
    private const float SheetTop = 888, CornerRadius = 24, FootHeight = 200, HintHeight = 80, BenchCard = 112, BenchTop = 680, BenchGap = 24;
    private const float NoticeTop = BenchTop + 36, NoticeEnd = SheetTop - 8;

    private readonly EventScreenServices _services;
    private readonly ZarnEvent _event;
    private readonly bool _isNew;
    private readonly LineupSelector _lineup;
    private readonly CardSelection _cards;
    private readonly RegistrationRequirements _requirements;
    private readonly LineupRow _active, _bench;
    private readonly Notice _notice = new();
    private readonly CardSelectionUI _list;
    private readonly Button _save = new(Texts.Registration_SaveLineUp, ButtonKind.Primary, ButtonSize.Main);
    private readonly FootButtons _foot;
    private LineupSlot? _shownSlot;
    private CardDetails? _pressed;
    private (int Broken, bool IsBenchDoubtful)? _heard;
    private GenericModalPopup? _question;
    private bool _isSaving;
    private bool _isWatching;
    private bool _isLeaving;

    public EventRegistration(ZarnEvent zarnEvent, EventScreenServices services)
    {
        (_event, _services, _isNew) = (zarnEvent, services, !zarnEvent.HasLineup());
        _lineup = new LineupSelector(zarnEvent, zarnEvent.Lineup);
        _cards = new CardSelection(_lineup, services.Content);
        _requirements = new RegistrationRequirements(zarnEvent, services) { Place = Place.Top(151) };
        _active = new LineupRow
        {
            Place = Place.Top(344, margin: ListRow.SideMargin),
            PlacePressed = place => PressSlot(_lineup!.ActiveSlots[place], _active!),
            CardHeld = place => Open(_lineup!.ActiveSlots[place].Card),
        };
        _bench = new LineupRow(BenchCard, BenchGap, withPoints: false)
        {
            // A long bench is scrolled, to leave room for the notice beside it.
            Place = Place.At(ListRow.SideMargin, BenchTop, Math.Min(zarnEvent.Constraint.BenchedSlots, LineupRow.MostInSight) * (BenchCard + BenchGap)),
            PlacePressed = place => PressSlot(_lineup!.BenchSlots[place], _bench!),
            CardHeld = place => Open(_lineup!.BenchSlots[place].Card),
        };
        _list = new CardSelectionUI(zarnEvent, _cards, () => new CardEntry(Pick, copy => Open(copy.Card)), ShowEntry);
        _foot = new FootButtons(_save);
        _save.Pressed += () => Forget(IsAdDue ? SaveAfterAd() : Save());
        float besideBench = _bench.Place.Position.X + _bench.Place.Size.X + 8;
        Children =
        [
            new Element
            {
                // Keeps its width in a wide window, and stands in the middle.
                Place = Place.FillCentre(Stage.UsualCanvas.X),
                Children =
                [
                    new RegistrationBar(zarnEvent, services.Kickoffs, Close, OnKickoff),
                    _requirements,
                    _active,
                    _bench,
                    new Column
                    {
                        // Grows upwards, as in a low window, where letters take more room: the cards below it would cover the last line.
                        Place = new Place(Vector2.Zero, Vector2.UnitX, Vector2.UnitY, new(besideBench, NoticeEnd), new(-besideBench - ListRow.SideMargin, Place.Auto)),
                        Least = new(0, NoticeEnd - NoticeTop),
                        Gap = 27,
                        Children = [new LocalizedText(Texts.EventDetail_Bench, TextStyle.Body, Palette.TextDiamond3), _notice],
                    },
                    new Box(Palette.Default_1, CornerRadius) { Place = Place.Fill(0, SheetTop, 0, -CornerRadius), Mask = Mask.Rounded(CornerRadius), Children = [MakeSheet()] },
                ],
            },
        ];
        TrackingEvents.SendContextStartEditLineup(zarnEvent.Id, $"{zarnEvent.Type}", RegisteredAthletes);
        // The player's cards may change meanwhile: another event ends and gives its cards back, or a card is levelled up.
        Follow(services.Store.CardsInInventory, _ => KeepToCards());
        Follow(services.Content.CurrentWeekInfos, _ =>
        {
            _list.TakeProjections();
            Show(_lineup);
        });
        Follow(_lineup, Show);
    }

    /// <summary>Called when the line-up was saved; true if it is a new one.</summary>
    public required Action<ZarnEvent, bool> LineupSaved { get; init; }

    /// <summary>The line-up as it is at the moment.</summary>
    internal LineupRows Lineup => _lineup;

    /// <summary>
    /// Whether saving costs an advertisement. It does in exhibitions, except for the player's first one ever, and only once for each.
    /// </summary>
    private bool IsAdDue => _isNew && _event.Type == ZarnEventType.Exhibition && _services.Ads?.IsAdPlacementEnabled(AdPlacement.ExhibitionEventRegistration) == true
        && SeenAds.HasRegisteredOnceInExhibition() && !SeenAds.HasSeenAdForExhibitionEvent(_event.Id);

    private IReadOnlyList<CardDetails> Pool => CardPool.Gather(_event, _services.Store, _services.FreeAgents(_event));

    /// <summary>The athletes of the line-up that is registered; null when there is none.</summary>
    private string? RegisteredAthletes => _event.HasLineup() ? _event.Lineup!.GetAthletesText() : null;

    /// <summary>Asks before changes are lost: a new line-up of which at least half is filled, or any change of a registered one.</summary>
    protected override async Task<bool> MayClose()
    {
        bool hasWork = !_isLeaving && !_isSaving && _lineup.HasLineupChanged && (!_isNew || _lineup.EmptyActiveSlotsCount <= _lineup.ActiveSlots.Count / 2);
        if (hasWork)
        {
            _question = new GenericModalPopup(Texts.Cancel_Popup_Title, Texts.Cancel_Popup_Description, Texts.Cancel_Popup_Action)
                .AddConfirmAction(Texts.Cancel_Popup_Leave, kind: ButtonKind.Destructive)
                .AddCancelAction(Texts.Cancel_Popup_Stay);
            if (!await _question.Ask(this))
                return false;
        }
        if (!_isLeaving)
            TrackingEvents.SendContextStopEditLineup(hasWork ? "Cancel Lineup Update" : "Cancel Lineup Registration", RegisteredAthletes, _lineup.TimesSalaryCapExceeded);
        _isLeaving = true;
        return true;
    }

    private Element MakeSheet()
    {
        Element list = new() { Place = Place.Fill(0, 0, 0, IsAdDue ? FootHeight + HintHeight : FootHeight), Children = [_list, new ListEnd(ground: Palette.Default_1)] };
        return new Element { Place = Place.Fill(0, 0, 0, CornerRadius), Children = [list, _foot] };
    }

    private void Show(LineupRows lineup)
    {
        _requirements.Show(lineup);
        _active.Show([.. lineup.ActiveSlots.Select(Show)]);
        _bench.Show([.. lineup.BenchSlots.Select(Show)]);
        ShowWhetherToSave();
        TextData hint = GetBenchHint(), warning = _lineup.GetSaveProblem() ?? GetBenchWarning();
        _notice.IsHint = !hint.IsNullOrEmpty || _lineup.TakesAnyPosition;
        _notice.Text = hint.IsNullOrEmpty ? warning : hint;
        _list.ShowWhoIsLeft(_pressed);
        ShowWhoFits(lineup.SelectedSlot);
        Warn(lineup);
    }

    /// <summary>
    /// Updates the cards to choose from, and removes cards from the line-up that the player no longer has. Not while saving: that has just
    /// taken the cards.
    /// </summary>
    private void KeepToCards()
    {
        IReadOnlyList<CardDetails> pool = Pool;
        _list.Take(pool);
        if (_isSaving)
            return;
        foreach (CardValue gone in _lineup.KeepTo(pool.Where(static copy => !copy.IsInOtherLineup).Select(static copy => copy.Card)))
            new Toast(Texts.Registration_CardGone(gone.ShortNameText())) { IsAlert = true }.Show();
    }

    /// <summary>Updates the save button, which is disabled while a line-up is being saved.</summary>
    private void ShowWhetherToSave()
    {
        _save.Interactable = !_isSaving && _lineup.GetSaveProblem() is null;
        bool isAdDue = !_isSaving && IsAdDue;
        _save.Text = _isSaving ? Texts.OnItsWay : isAdDue ? Texts.Ads_Watch : Texts.Registration_SaveLineUp;
        _foot.Hint = isAdDue ? Texts.Ads_SavesLineUp : default;
    }

    /// <summary>
    /// Brings a newly selected slot into sight, and filters the list by the position that it takes. For an open slot the player's own filter stays.
    /// </summary>
    private void ShowWhoFits(LineupSlot? selected)
    {
        if (selected == _shownSlot)
            return;
        if (selected is not null)
            (selected.IsBenchPlayer ? _bench : _active).Reveal(selected.Id);
        if (selected is { IsEmpty: true } && (selected.RequiredPosition != CardPosition.None || _shownSlot is { RequiredPosition: not CardPosition.None }))
            _list.ShowPosition(selected.RequiredPosition);
        _shownSlot = selected;
    }

    /// <summary>Plays a sound when the player breaks a rule, but not for rules that the line-up broke from the start.</summary>
    private void Warn(LineupRows lineup)
    {
        int broken = _event.Rules.GetBroken(lineup.GetActiveLineupCards(), lineup.EmptyActiveSlotsCount).Count + (lineup.IsSalaryCapExceeded ? 1 : 0);
        bool isBenchDoubtful = !GetBenchWarning().IsNullOrEmpty;
        if (broken > _heard?.Broken)
            this.PlaySfx(Sfx.RuleBroken);
        else if (isBenchDoubtful && _heard is { IsBenchDoubtful: false })
            this.PlaySfx(Sfx.LineupWarning);
        _heard = (broken, isBenchDoubtful);
    }

    private LineupCard Show(LineupSlot slot) => new()
    {
        Face = slot.Card is { } card ? _event.GetFace(card) : null,
        Points = slot.Card is { } athlete ? EventTexts.Points(_services.GetProjection(_event, athlete)) : default,
        Position = slot.PositionText,
        // Only one thing is orange: the next empty slot, or the save button once the line-up can be saved.
        IsNext = slot is { IsEmpty: true, IsBenchPlayer: false } && slot == _lineup.SelectedSlot && !_lineup.CanSaveLineup,
        IsSelected = slot == _lineup.SelectedSlot,
        Mark = _lineup.IsTooMany(slot) ? CardMark.TooMany : slot.Card is { } player ? GetTrouble(player) : null,
    };

    private TextData GetBenchWarning() => _lineup.IsBenchOfOtherRarity ? Texts.Registration_BenchOfOtherRarity
        : _lineup.IsBenchTooExpensive ? Texts.Registration_BenchTooExpensive
        : default;

    /// <summary>A hint about the bench, which most players would leave empty because they don't know what it is for.</summary>
    private TextData GetBenchHint()
    {
        // A broken rule on the field is more important than the bench, even if the next empty slot is there.
        if (_lineup.IsRuleBroken)
            return default;
        bool isAsked = _lineup.SelectedSlot is { IsBenchPlayer: true, IsEmpty: true };
        if (isAsked && !_event.Rules.AllowBenchingFreeAgent)
            return Texts.Registration_NoFreeAgentsOnBench;
        return _lineup.CanSaveLineup && GetBenchWarning().IsNullOrEmpty && _lineup.BenchSlots.Any(static slot => slot.IsEmpty) ? Texts.Registration_BenchHint : default;
    }

    private CardMark? GetTrouble(CardValue card) => _services.Content.GetTrouble(card.ZarnId)?.Mark;

    private void ShowEntry(CardEntry row, int index)
    {
        CardDetails copy = _cards.Shown[index];
        row.Show(_event, _cards, index, _lineup.IsInUse(copy), _lineup.IsAvailable(copy), GetTrouble(copy.Card));
    }

    private void Pick(CardDetails copy, Card from)
    {
        TextData refusal = default;
        _pressed = copy = _cards.PutInPlaceOf(copy);
        PlaceChange.Enter([.. _active.Places, .. _bench.Places], from, () => refusal = _lineup.Pick(copy));
        _pressed = null;
        if (refusal.IsNullOrEmpty)
            this.PlaySfx(Sfx.SlotFilled);
        else
            new Toast(refusal) { IsAlert = true }.Show();
    }

    private void Open(CardValue? card)
    {
        if (card is not null)
            _services.Destinations.OpenCard(card, _event);
    }

    private void PressSlot(LineupSlot slot, LineupRow row)
    {
        CardPlace place = row.Places[slot.Id];
        switch (_lineup.Press(slot))
        {
            case SlotPress.AskToRemove:
                new FloatingMenu().AddAction(Texts.Registration_TakeOut, _lineup.RemovePlayer).Open(place);
                break;
            case SlotPress.AskToSwap:
                new FloatingMenu().AddAction(Texts.Registration_ChangePlaces, ChangePlaces).Open(place);
                break;
            case SlotPress.FreeAgentCantSit:
                new Toast(Texts.Registration_NoFreeAgentsOnBench) { IsAlert = true }.Show();
                break;
        }
    }

    private void ChangePlaces() => PlaceChange.Play([.. _active.Places, .. _bench.Places], _lineup.SwapSlots);

    private async Task SaveAfterAd()
    {
        if (_isWatching)
            return;
        _isWatching = true;
        try
        {
            if (!await new AdHandle(_services.Ads!, AdPlacement.ExhibitionEventRegistration).Watch())
                return;
        }
        finally
        {
            _isWatching = false;
        }
        SeenAds.SetExhibitionEventAdViewed(_event.Id);
        // The game may have begun during the advertisement.
        if (!_isLeaving)
            await Save();
    }

    private async Task Save()
    {
        OnlineAsyncResult<EventLineup> saved;
        _isSaving = true;
        using (Waiting.Show())
            saved = await _lineup.Save(_services.Events);
        if (saved.End is { } end)
        {
            ShowWhetherToSave();
            saved = await OnItsWay.Show(end);
        }
        _isSaving = false;
        if (!Exists)
        {
            LateLineupNews.Tell(new LateLineup(_event, IsWithdrawal: false, LateLineup.GetEnd(saved)));
            return;
        }
        ShowWhetherToSave();
        if (saved.Failed || !_lineup.IsIn(saved.Result))
        {
            if (_event.IsEventStarted())
                OnKickoff();
            else if (saved.Failed)
                ErrorPopup.Show(saved.Error, Texts.Register_Popup_Failed_Title, LineupRefusals.GetSaveFailure(saved.Error));
            // Otherwise the player has changed the line-up again during the save, and can save that too.
            return;
        }
        TrackingEvents.SendContextStopEditLineup("New Lineup Registered", saved.Result.GetAthletesText(), _lineup.TimesSalaryCapExceeded);
        this.PlaySfx(Sfx.LineupSaved);
        if (_event.Type == ZarnEventType.Exhibition && _services.Ads is not null && !SeenAds.HasRegisteredOnceInExhibition())
        {
            SeenAds.SetExhibitionEventAdViewed(_event.Id);
            SeenAds.SetRegisteredOnceInExhibition();
        }
        _isLeaving = true;
        GoOnFromHere();
        LineupSaved(_event, _isNew);
    }

    /// <summary>Tells the player that the event has begun, and leaves the page. The registered line-up plays.</summary>
    private void OnKickoff()
    {
        // While saving, the result will tell whether it came in time.
        if (_isLeaving || _isSaving)
            return;
        _isLeaving = true;
        GoOnFromHere();
        _question?.OnCancelButtonPressed();
        GenericModalPopup popup = !_event.HasLineup()
            ? new GenericModalPopup(Texts.EventStarted_Title, Texts.EventStarted_Registration_Description).AddConfirmAction(Texts.EventStarted_EditLineUp_Home, _services.Destinations.GoToEvents)
            : new GenericModalPopup(Texts.EventStarted_Title, Texts.EventStarted_EditLineUp_Description, Texts.EventStarted_EditLineUp_Action)
                .AddConfirmAction(Texts.EventStarted_EditLineUp_GoToEvent, () => _services.Destinations.WatchGame(_event))
                .AddCancelAction(Texts.EventStarted_EditLineUp_Home, _services.Destinations.GoToEvents);
        popup.Open();
        _services.Destinations.GoToEvents();
    }
}
