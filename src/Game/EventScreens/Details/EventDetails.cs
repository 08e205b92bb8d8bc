/*
 * Shows a group of events that differ in difficulty, with _event as the one being looked at. The
 * constructor picks it and builds the fixed picture and title, while ShowTerms and ShowFoot refill
 * their containers when the subscriptions or the difficulty tabs call them. GetFoot decides which
 * actions are offered, and these lead on to Register, Unregister or the shop. Registering and
 * withdrawing leave their mark in _registration and _isUnregistering, which keeps OnKickoff from
 * closing the page while they run.
 */
using Material.Icons;
using Zarn.Events;
using Zarn.EventScreens.Panels;
using Zarn.EventScreens.Registration;
using Zarn.Online;
using Zarn.Online.Parameters;
using Zarn.Online.Tracking;
using Zarn.SportsData.Schedules;
using Zarn.Store;
using Zarn.Store.Cards;
using Zarn.Store.Offers;
using Zarn.UI.Overlays;
using Zarn.UI.Tabs;

namespace Zarn.EventScreens.Details;

/// <summary>
/// The page of an upcoming contest: its time, difficulties, rules and rewards. The player registers here, and changes or withdraws the
/// line-up.
/// </summary>
internal sealed class EventDetails : Page
{
    private const string AnalyticsName = "EventDetails";
    private const float BandHeight = 416, ButtonMargin = 32, JokerSize = 56;

    private readonly EventScreenServices _services;
    /// <summary>
    /// Stays empty when the group has a single event.
    /// </summary>
    private readonly Element _difficulties = new() { Place = Place.Top(608) };
    private readonly Element _terms = new() { Place = Place.Fill() };
    private readonly Element _foot = new() { Place = Place.Fill() };
    /// <summary>
    /// The chosen difficulty. The constructor, the tabs and ShowChanges set it, and the buttons
    /// read it when they are pressed, not when they are built.
    /// </summary>
    private ZarnEvent _event;
    /// <summary>
    /// Holds at least one event, in rising difficulty: the constructor takes the last joinable one
    /// as the highest and falls back on the first.
    /// </summary>
    private IReadOnlyList<ZarnEvent> _group;
    /// <summary>
    /// Starts as completed, so that OnKickoff can close the page before the player has opened a
    /// registration.
    /// </summary>
    private Task _registration = Task.CompletedTask;
    private bool _isUnregistering;
    /// <summary>
    /// Set by OnKickoff and not reset, so that the message about the start appears a single time.
    /// </summary>
    private bool _isOver;

    /// <summary>
    /// Opens with the difficulty in which the player takes part, or else with the highest one for which they have the cards. Players who
    /// haven't finished an event yet get the one for rookies.
    /// </summary>
    public EventDetails(ZarnEvent zarnEvent, EventScreenServices services)
    {
        // Must come first, because CanJoin reads it while the events are filtered below.
        _services = services;
        _group = services.Events.AvailableEvents.Value.GetGroup(zarnEvent);
        ZarnEvent[] open = [.. _group.Where(CanJoin)];
        // Null as long as it isn't known how many events the player has finished, or if they lack
        // the cards for the rookie event. A line-up goes before this choice. MaxBy ranks true
        // above false and keeps the first on a tie: with line-ups for levels 1 and 2, a press on 2
        // opens 2, while a press on 0 opens 1.
        ZarnEvent? forNewcomers = services.FirstSteps.Value is { AreKnown: true, EventsCompleted: 0 } ? Array.Find(open, static one => one.Type == ZarnEventType.Rookie) : null;
        // With line-ups for several difficulties, the one that was pressed opens.
        _event = _group.Where(EventGroups.HasLineup).MaxBy(zarnEvent.Equals) ?? forNewcomers ?? open.LastOrDefault() ?? _group[0];
        // Picture and title are made from the pressed event and stay when another difficulty is
        // chosen. What depends on the difficulty goes into the three containers.
        Children =
        [
            new Element { Place = Place.Top(height: BandHeight), Children = [EventBands.MakeLarge(zarnEvent, BandHeight)] },
            new IconButton(MaterialIconKind.ArrowLeft, IconButtonGround.OverPicture) { Position = new(ButtonMargin, ButtonMargin), LeadsBack = true, Press = Close },
            new Element
            {
                // Keeps its width in a wide window, and stands in the middle.
                Place = Place.FillCentre(Stage.UsualCanvas.X),
                Children = [MakeTitle(zarnEvent), _difficulties, _terms, _foot],
            },
        ];
        if (_group.Count > 1)
            AddDifficulties();
        TrackingEvents.SendUpcomingEventOpened(new TrackedEvent(_event.Id, _event.GroupId), CanJoin(_event), _event.HasLineup());
        // Reports the difficulty with which the page opens. Later choices are reported by the
        // handler of the tabs.
        if (_event.GroupId is not null)
            TellDifficulty();
        // The constructor doesn't call ShowTerms or ShowFoot itself, so the first content of both
        // containers also comes through these subscriptions.
        Follow(services.Store.CardsInInventory, _ => ShowTerms());
        Follow(services.Events.AvailableEvents, ShowChanges);
        // The roster decides whether registering is locked, and the store which line-ups still
        // wait for an answer. GetFoot reads both.
        Follow(services.Roster.Status, _ => ShowFoot());
        Follow(services.Store.OnTheirWay, _ => ShowFoot());
    }

    /// <summary>Called when a line-up was saved; true if it is a new one.</summary>
    public required Action<ZarnEvent, bool> LineupSaved { get; init; }

    protected override Task<bool> MayClose()
    {
        TrackingEvents.SendReturnToMainMenu("Event Details");
        return base.MayClose();
    }

    private Row MakeTitle(ZarnEvent zarnEvent)
    {
        // Null if no game is scheduled next; the line under the name then gets an empty text.
        GameplaySchedule? game = zarnEvent.GetNextGameSchedule();
        KickoffTime kickoff = new(_services.Kickoffs, zarnEvent.GetKickoff, TextStyle.Score);
        kickoff.Over += OnKickoff;
        Row name = new() { Gap = 20, Children = [new LocalizedText(zarnEvent.NameText(), TextStyle.Title)] };
        // The other special rules show in the numbers below.
        if (zarnEvent.UIData.GameMode.Id == SpecialGameMode.Joker)
            name.Children.Add(new Icon(MaterialIconKind.CardsPlaying, Palette.Light, JokerSize));
        Column texts = new()
        {
            Gap = 28,
            Grow = 1,
            Children = [name, new LocalizedText(game?.KickoffText() ?? default, TextStyle.Body, Palette.TextDiamond3)],
        };
        return new Row { Place = Place.Top(461, 106, ListRow.SideMargin), Gap = 32, Children = [texts, kickoff] };
    }

    private void AddDifficulties()
    {
        // Tabs count from 1 and levels from 0, so level 0 is tab 1. The preselection and the
        // handler below add the same 1 and must change together with this line.
        SegmentedTabs tabs = SegmentedTabs.OfDifficulties(_group.Select(static one => one.DifficultyLevel() + 1));
        tabs.OnSwapToMenu(_event.DifficultyLevel() + 1);
        // Subscribed after the preselection, so that setting the first tab can't report the
        // difficulty a second time.
        tabs.Chosen += level =>
        {
            // Searches the current _group, which ShowChanges may have replaced since the tabs were
            // made, so the event found has the latest line-up state.
            _event = _group.First(one => one.DifficultyLevel() + 1 == level);
            TellDifficulty();
            ShowTerms();
            ShowFoot();
        };
        _difficulties.Children = [tabs];
    }

    private void TellDifficulty() => TrackingEvents.SendSubMenuOpenedEvent(AnalyticsName, $"{_event.Type}");

    /// <summary>Whether the player has the cards that the rules need.</summary>
    private bool CanJoin(ZarnEvent zarnEvent) => zarnEvent.EvaluateRules(CardPool.GetCardsForRules(zarnEvent, _services.Store, _services.FreeAgents(zarnEvent))).Count == 0;

    /// <summary>Whether the gift for newcomers waits, and its cards can play here.</summary>
    private bool IsGiftFor(ZarnEvent zarnEvent) =>
        !zarnEvent.IsOfFreeAgents && !zarnEvent.IsMultiGameEvent() && zarnEvent.GetNextGameSchedule() is { } game && WaitingGift.Find(_services.Store) is not null
        && Kickoffs.FindGameOfGift(_services.Events.AvailableEvents.Value) is { } ofGift && ofGift.GameKey == game.GameKey;

    private void ShowTerms()
    {
        // Free agents aren't passed in here, although CanJoin counts them.
        IReadOnlyList<CardValue> fitting = CardPool.GetFittingCards(_event, _services.Store);
        // The gift matters only to a player without a fitting card. The press below uses this
        // value too, so the panel leads where it said it would.
        bool leadsToGift = fitting.Count == 0 && IsGiftFor(_event);
        _terms.Children =
        [
            new Column
            {
                Place = Place.Top(808, margin: ListRow.SideMargin),
                Gap = 24,
                // In a low window, letters take more room, and the numbers may need another line.
                Children = [new ThreeColumns(MakeNumbers(_event)) { Across = Align.Start, Least = new(0, 184) }, new LineupRules(_event.Rules)],
            },
            new FittingCards(fitting, CanJoin(_event), leadsToGift)
            {
                Place = Place.Top(1520, FittingCards.PanelHeight, ListRow.SideMargin),
                Press = () =>
                {
                    if (leadsToGift)
                        _services.Destinations.GoToShop(ShopPage.Featured);
                    else
                        _services.Destinations.OpenCollection(_event);
                },
            },
        ];
        // Must follow the assignment above, which replaces the children and would drop this panel.
        if (_services.Switches.GetFeatureSwitch(FeatureSwitch.ScoreTargets))
            _terms.Children.Add(new ScoreTargetPanel(_services, _event, () => Pages.Open(new PrizePoolPage(_event, _services))) { Place = Place.Top(1172, margin: ListRow.SideMargin) });
    }

    /// <summary>
    /// Makes the figures for salary cap, slots and adrenaline. The mode has a single id, so at most
    /// one of them is shown with its usual value beside it. Modes that change none of the three,
    /// such as Joker, get plain figures.
    /// </summary>
    private static Element[] MakeNumbers(ZarnEvent zarnEvent)
    {
        Constraint limits = zarnEvent.Constraint;
        GameMode mode = zarnEvent.UIData.GameMode;
        TextData salary = NumberLocalizationHelper.FormatCurrency(limits.SalaryCap), usualSalary = NumberLocalizationHelper.FormatCurrency(mode.DefaultSalaryCap);
        TextData slots = Slots(limits.BenchedSlots);
        return
        [
            mode.Id switch
            {
                SpecialGameMode.LowerSalaryCap => new GameModeDescription(salary, Texts.EventDetail_LowerSalaryCap, usualSalary),
                SpecialGameMode.BoostedSalaryCap => new GameModeDescription(salary, Texts.EventDetail_HigherSalaryCap, usualSalary),
                _ => new Figure(salary, Texts.EventDetail_SalaryCap, TextStyle.Score),
            },
            mode.Id == SpecialGameMode.MoreBenchAllowed
                ? new GameModeDescription(slots, Texts.EventDetail_LongerBench, Slots(mode.DefaultBenchedSlots))
                : new Figure(slots, Texts.EventDetail_ActiveAndBench, TextStyle.Score),
            mode.Id switch
            {
                SpecialGameMode.DoubleAdrenaline => MakeMoreAdrenaline(zarnEvent, Texts.EventDetail_DoubleAdrenaline),
                SpecialGameMode.TripleAdrenaline => MakeMoreAdrenaline(zarnEvent, Texts.EventDetail_TripleAdrenaline),
                _ => new Figure(TextData.Value(limits.ModifiersCap), Texts.EventDetail_Adrenaline, TextStyle.Score),
            },
        ];

        // Takes the bench as a parameter to write both the event's slots and the usual ones. With
        // 5 active slots, a bench of 4 and a usual bench of 2, these are "5 + 4" and "5 + 2".
        TextData Slots(int bench) => TextData.Literal($"{limits.ActiveSlots} + {bench}");
    }

    /// <summary>
    /// Shows the mode's usual adrenaline and then the event's cap. Both come from the event's data
    /// and nothing is multiplied here, so the caption has to agree with them.
    /// </summary>
    private static Column MakeMoreAdrenaline(ZarnEvent zarnEvent, TextData caption) => new()
    {
        Gap = 24,
        Across = Align.Start,
        Children =
        [
            new NowAndNext(TextData.Value(zarnEvent.UIData.GameMode.DefaultAdrenaline), TextData.Value(zarnEvent.Constraint.ModifiersCap)),
            new LocalizedText(caption, TextStyle.Small, Palette.TextDiamond3),
        ],
    };

    /// <summary>Updates the page when a line-up was registered or withdrawn, here or on another device.</summary>
    private void ShowChanges(IReadOnlyList<ZarnEvent> events)
    {
        _group = events.GetGroup(_event);
        // Swaps the event for its counterpart in the new list, or keeps the old one if it is gone.
        // The choice stays on the same difficulty even if the line-up was registered for another;
        // the foot then tells the player so.
        _event = _group.FirstOrDefault(_event.Equals) ?? _event;
        ShowFoot();
    }

    private void ShowFoot()
    {
        (TextData notice, Button[] buttons) = GetFoot();
        _foot.Children = [new FootButtons(buttons) { Notice = notice }];
    }

    /// <summary>
    /// The first case that fits wins: an answer still awaited, a line-up here, a line-up in another
    /// difficulty, missing cards with a gift waiting, missing cards, and last the registration.
    /// Reordering them changes what is offered, since several can be true at once.
    /// </summary>
    private (TextData Notice, Button[] Buttons) GetFoot()
    {
        // Who leaves a registration that the league hasn't answered comes back here.
        if (_group.Any(one => _services.Store.OnTheirWay.Value.Contains(one.Id)))
            return (default, [new Button(Texts.OnItsWay, size: ButtonSize.Main) { Interactable = false }]);
        // Empty unless the roster is locked. It serves as the notice and also disables registering
        // and editing.
        TextData tooMany = _services.Roster.LockEvents ? Texts.EventDetail_TooManyCards : default;
        if (_event.HasLineup())
        {
            // Withdrawing stays possible under the lock; only the editing button is disabled.
            return (tooMany,
            [
                new Button(Texts.EventDetail_Unregister, size: ButtonSize.Main) { Press = () => Forget(Unregister()) },
                new Button(Texts.EventDetail_EditLineUp, ButtonKind.Primary, ButtonSize.Main) { Press = Register, Interactable = tooMany.IsNullOrEmpty },
            ]);
        }
        // A line-up in the chosen difficulty was handled above, so this one belongs to another.
        // There are no buttons, because it is changed or withdrawn under its own tab.
        if (_group.FirstOrDefault(EventGroups.HasLineup) is { } other)
            return (Texts.EventDetail_CantJoin_Already_Registered(other.DifficultyText()), []);
        // Must come before the general case of missing cards, which would also match and offer
        // packs instead of the page with the gift.
        if (!CanJoin(_event) && IsGiftFor(_event))
            return (Texts.EventDetail_CantJoin_Description, [new Button(Texts.Button_ToTheShop, size: ButtonSize.Main) { Press = () => GoToShop("Visit The Store", ShopPage.Featured) }]);
        if (!CanJoin(_event))
        {
            return (Texts.EventDetail_CantJoin_Description,
            [
                new Button(Texts.Button_ToTheEventPacks, size: ButtonSize.Main) { Press = () => GoToShop("Buy Event Pack", ShopPage.Bundles) },
                new Button(Texts.Button_ToTheShop, size: ButtonSize.Main) { Press = () => GoToShop("Visit The Store", ShopPage.Cards) },
            ]);
        }
        return (tooMany, [new Button(Texts.EventDetail_RegisterAs(_event.DifficultyText()), ButtonKind.Primary, ButtonSize.Main) { Press = Register, Interactable = tooMany.IsNullOrEmpty }]);
    }

    /// <summary>
    /// The way is the name of the button in the tracking report and isn't shown to the player.
    /// </summary>
    private void GoToShop(string way, ShopPage page)
    {
        TrackingEvents.SendCantJoinAction(way, $"{_event.Type}");
        _services.Destinations.GoToShop(page);
    }

    /// <summary>
    /// Keeps the task for OnKickoff, which leaves the page open until it has completed.
    /// </summary>
    private void Register() => _registration = Pages.Open(new EventRegistration(_event, _services) { LineupSaved = LineupSaved });

    /// <summary>
    /// Asks, withdraws the line-up, and then closes the page or shows why it failed. If the page is
    /// gone by the time the answer comes, the result is handed on instead.
    /// </summary>
    private async Task Unregister()
    {
        GenericModalPopup question = new GenericModalPopup(Texts.Unregister_Popup_Title, Texts.Unregister_Popup_Description, Texts.Unregister_Popup_Action)
            .AddConfirmAction(Texts.EventDetail_Unregister, kind: ButtonKind.Destructive)
            .AddCancelAction(Texts.Unregister_Popup_Stay);
        if (!await question.Ask(this))
            return;
        OnlineAsyncResult<EventLineup> left;
        // Meanwhile the player may look at another difficulty.
        ZarnEvent registered = _event;
        // Set after the question is answered, so a kickoff during the question still closes the
        // page. From here on OnKickoff does nothing until the result is in.
        _isUnregistering = true;
        using (Waiting.Show())
            left = await _services.Events.UnregisterLineup(registered);
        // A result with an End isn't final yet: OnItsWay.Show waits for that end, and its result
        // takes the place of the first.
        if (left.End is { } end)
            left = await OnItsWay.Show(end);
        // Must be reset before the result is handled, or the call of OnKickoff below would return
        // at once.
        _isUnregistering = false;
        // The page was closed during the wait and can't show the result itself, so LateLineupNews
        // gets it, with the event that was kept before the wait.
        if (!Exists)
        {
            LateLineupNews.Tell(new LateLineup(registered, IsWithdrawal: true, LateLineup.GetEnd(left)));
            return;
        }
        // Makes up for a kickoff that was ignored during the withdrawal. Other failures show the
        // error, with a text of their own if the registration had closed.
        if (left.Failed && _event.IsEventStarted())
            OnKickoff();
        else if (left.Failed)
            ErrorPopup.Show(left.Error, message: (LineupRefusal)left.Error.PlatformSpecificCode == LineupRefusal.RegistrationClosed ? Texts.EventStarted_Unregistration_Description : default);
        else
            Close();
    }

    /// <summary>Tells the player that the event has begun, and closes the page, which also closes its open questions.</summary>
    private void OnKickoff()
    {
        // While a withdrawal or a registration is running, its own result tells the player whether it came in time.
        if (_isOver || _isUnregistering || !_registration.IsCompleted)
            return;
        // Set before the popup and the closing, so that a further call returns at the check above.
        _isOver = true;
        // A registered player reads that withdrawing is over, others that registering is. Unlike
        // the question in Unregister, the popup isn't tied to this page, which closes right after.
        new GenericModalPopup(Texts.EventStarted_Title, _event.HasLineup() ? Texts.EventStarted_Unregistration_Description : Texts.EventStarted_Registration_Description)
            .AddConfirmAction(Texts.EventDetail_Understood)
            .Open();
        Close();
    }
}
