/*
 * Runs a scripted game in which the player activates a modifier, swaps quarterbacks and calls a
 * coach booster. Run opens the game page on fake match data and then awaits UseModifier,
 * SwapQuarterbacks and CallCoach in turn. Their order matters, because they all draw on the same
 * sequence of plays, which Play moves forward. The static finders look an element up when called
 * and give null while it isn't on screen, so conditions and targets can be checked again and
 * again. Steps that need an action end when the line-up or the screen shows that it has been done.
 */
using Zarn.Events;
using Zarn.Events.Configuration;
using Zarn.Ftue.Scripted;
using Zarn.GameCenter;
using Zarn.GameCenter.Field;
using Zarn.GameCenter.Lineup;
using Zarn.SportsData;
using Zarn.Store;
using Zarn.Store.Cards;
using Zarn.Store.Currencies;
using Zarn.UI.Buttons;
using Zarn.UI.Cards;
using Zarn.UI.Football;
using Zarn.UI.Lessons;
using Zarn.UI.Lineups;
using Zarn.UI.Moments;
using Zarn.UI.Numbers;
using Zarn.UI.Tabs;

namespace Zarn.Ftue.Tutorials;

/// <summary>The lesson about swaps, modifiers and coach boosters during a game. The game goes on only when the player is ready.</summary>
internal sealed class LiveGameplayTutorial : TrainingCampTutorial
{
    /// <summary>
    /// The first two are play ids, at which Play stops. The cost serves both as the adrenaline
    /// handed out and as part of the test in IsForTouchdown, so the player can afford the one
    /// modifier that he is asked for.
    /// </summary>
    private const uint Touchdown = 3203, Fumble = 3362, ModifierCost = 5;
    /// <summary>
    /// The first two serve both as tab indexes in the line-up bar and as row indexes in the sheet
    /// for swaps, so both must keep the field before the bench.
    /// </summary>
    private const int OnField = 0, OnBench = 1, Minute = 60;

    /// <summary>The time to read a play's result, before the next text dims it.</summary>
    private static readonly TimeSpan _readsResult = TimeSpan.FromSeconds(1);

    private static readonly Func<Element?> _field = Piece.Of<GameView>(), _score = Piece.Of<OwnScore>(), _lineup = Piece.Of<LineupPanel>(), _bar = Piece.Of<LineupBar>(), _first = Piece.Of<AthleteInPlay>();

    /// <summary>
    /// Static fields are set in the order of the text. These finders take _lineup and _bar as
    /// arguments, so they must stay below them, or they would be given null.
    /// </summary>
    private static readonly Func<Element?> _budget = Piece.On<OutOf>(_lineup), _adrenaline = Piece.On<Balance>(_lineup), _coach = Piece.On<CoachDial>(_bar), _swaps = Piece.Of<SwapSheet>(), _openSwaps = Piece.On<Button>(_bar);

    /// <summary>
    /// The chain narrows from the first athlete to his drawer and then to one button in it;
    /// _modifiers must come before _forTouchdown for the same reason of order.
    /// </summary>
    private static readonly Func<Element?> _sign = Piece.On<ModifierSign>(_first), _modifiers = Piece.On<ModifierDrawer>(_first), _forTouchdown = Piece.On<ModifierButton>(_modifiers, IsForTouchdown);

    private readonly FakeDataProvider _data;
    private readonly ZarnEvent _match;

    public LiveGameplayTutorial(LessonPlace place) : base("Live Gameplay Tutorial", place, TeamsDatas.GetTeamDataById(TeamId.PHI)?.Look)
    {
        (_data, _match) = FakeDataProvider.OfMatch(place);
        // Exactly the price of one modifier, given before the page opens.
        _data.Store.Give(new PlayerCurrencies { AdrenalineQuantity = (int)ModifierCost }, []);
        _data.Match.InitializeScenarioDeckScore();
    }

    /// <summary>
    /// Read from the match on each use, so the conditions below see the line-up as it is at that
    /// moment.
    /// </summary>
    private EventLineup Lineup => _match.Lineup!;

    protected override async Task<DrillResult?> Run()
    {
        SetStep("Live Gameplay Startup Panel");
        await Guide.Explain(new Saying(Texts.Drill_Live_Description) { Title = Texts.Drill_Live_Title });

        SetStep("Live Gameplay Started");
        // The first play only sets the score and the clock, so that the field has something to show.
        _data.Match.SendNextPlay();
        // Not awaited, so that the lesson can go on while the page is open.
        Forget(Pages.Open(new GameCenterPage(_match, _data.GameCenter)));
        await Pause();

        SetStep("Game Center Highlighted");
        await Guide.Explain(new Saying(Texts.Drill_GameCentre_Description, _field) { Title = Texts.Drill_GameCentre_Title });
        await Play();

        SetStep("Score Target Highlighted");
        await Guide.Explain(new Saying(Texts.Drill_ScoreTarget_Description, _score) { Title = Texts.Drill_ScoreTarget_Title });

        SetStep("Modifiers and Adrenaline Highlighted");
        await Guide.Explain(new Saying(Texts.Drill_Modifiers_Description, _budget, _adrenaline) { Title = Texts.Drill_Modifiers_Title });

        await UseModifier();
        await SwapQuarterbacks();
        await CallCoach();

        SetStep("Finish Tutorial");
        return new DrillResult(Texts.Drill_Live_Reward);
    }

    private async Task UseModifier()
    {
        SetStep("First Player in Lineup Highlighted");
        await Guide.AskFor(new Saying(Texts.Drill_Modifiers_Press, _first), _sign, static () => _modifiers() is not null);
        // Stops short of the touchdown, with the drawer already open. The modifier must be active
        // before that play is sent, which the last Play of this method does.
        await Play(until: Touchdown);

        SetStep("Passing Touchdown Modifier Highlighted");
        // Points to the touchdown's button, or to the sign that opens the drawer if the player has
        // closed it. It ends once the line-up holds a modifier.
        await Guide.AskFor(
            new Saying(Texts.Drill_Modifiers_Use, Piece.Of<ModifierRow>(static row => row.FindAll<ModifierButton>().Any(IsForTouchdown))),
            static () => _forTouchdown() ?? _sign(),
            () => Lineup.Modifiers.Count > 0);
        ((AthleteInPlay?)_first())?.Fold();
        await Pause();

        SetStep("Activated Modifier Entry Highlighted");
        await Guide.Explain(new Saying(Texts.Drill_Modifiers_Active, _sign, _budget, _adrenaline));
        await Play();

        SetStep("Touchdown Bonus Points Highlighted");
        await Guide.Explain(new Saying(Texts.Drill_Modifiers_Bonus, _first));
        await Pause();
    }

    private async Task SwapQuarterbacks()
    {
        // Sends the plays before the fumble; the plain Play after it sends the fumble itself.
        await Play(until: Fumble);
        await Play();

        SetStep("Fumble Highlighted");
        await Guide.Explain(new Saying(Texts.Drill_Fumble, _field));
        await Play();

        SetStep("Bench Highlighted");
        await Guide.AskFor(new Saying(Texts.Drill_Bench_Check), Tab(OnBench), static () => IsChosen(OnBench));

        SetStep("Vantrosk on Bench Highlighted");
        // Taken before the swap and used later as places on the sheet, so the sheet must list its
        // places in the order of the slots. The match needs a quarterback in both lists: without
        // one FindIndex gives -1, which is no valid index.
        int leaves = Lineup.ActiveSlots.FindIndex(IsQuarterback), enters = Lineup.BenchedSlots.FindIndex(IsQuarterback);
        TextData name = TextData.Literal(Lineup.BenchedSlots[enters].CardValue!.LastName);
        await Guide.AskFor(new Saying(Texts.Drill_Swap_BringIn(name), Piece.Of<BenchedAthletes>()), _openSwaps, static () => _swaps() is not null);
        await Guide.WaitForPage();

        // If the player closes the sheet or undoes a step, the guide points to that step again.
        SetStep("First Swap Target Highlighted");
        Func<Element?> first = PlaceIn(OnField, leaves), second = PlaceIn(OnBench, enters);
        Func<Element?> firstCard = Piece.On<CardButton>(first), secondCard = Piece.On<CardButton>(second);
        // Worked out anew on each call. With the first card selected it gives the second,
        // otherwise the first; with the sheet closed neither is found, so it gives the button that
        // opens the sheet.
        Func<Element?> choose = () => IsSelected(first) ? secondCard() : firstCard() ?? _openSwaps();
        // Started but not awaited yet, because one request covers both presses while analytics
        // counts them as two steps.
        Task both = Guide.AskFor(new Saying(Texts.Drill_Swap_Description, first, second) { Title = Texts.Drill_Swap_Title }, choose, static () => Confirm() is not null);
        // The second condition ends the wait if the request finishes, fails or is cancelled before
        // a selection has been seen here. Awaiting the task afterwards passes on its error.
        await Until(() => IsSelected(first) || both.IsCompleted);
        SetStep("Second Swap Target Highlighted");
        await both;

        SetStep("Confirm Swap Highlighted");
        // Without a button to confirm, the guide goes back to choosing cards. A locked slot on the
        // bench counts as proof that the swap has been made.
        await Guide.AskFor(new Saying(Texts.Drill_Swap_Confirm), () => Confirm() ?? choose(), () => Lineup.BenchedSlots.Exists(static slot => slot.Locked));

        SetStep("Active Lineup Button Highlighted");
        await Guide.AskFor(new Saying(Texts.Drill_Swap_Benched, Piece.Of<BenchedAthletes>()), Tab(OnField), static () => IsChosen(OnField));
        await Play();
    }

    private async Task CallCoach()
    {
        SetStep("Activate Coach Booster Button Highlighted");
        await Guide.AskFor(new Saying(Texts.Drill_CoachBooster_Description) { Title = Texts.Drill_CoachBooster_Title }, _coach, () => Lineup.CoachBoosters.Count > 0);

        SetStep("Coach Booster Highlighted");
        // The text takes its numbers from the event's configuration, so it follows changes there.
        // The duration is divided by 60: 300 would be shown as 5.
        CoachBoosterConfig coach = _data.EventScreens.Config.Value.CoachBooster;
        await Guide.Explain(new Saying(Texts.Drill_CoachBooster_Activated(coach.GetValueInt(), coach.Duration / Minute), _coach));

        SetStep("First Player Points Highlighted");
        await Guide.Explain(new Saying(Texts.Drill_CoachBooster_Points, _first));

        SetStep("First Player Headshot Highlighted");
        await Guide.Explain(new Saying(Texts.Drill_PointHistory, _first));
    }

    /// <summary>
    /// Both the name, in this exact spelling, and the cost must match; a button without a modifier
    /// gives false.
    /// </summary>
    private static bool IsForTouchdown(ModifierButton button) => button.Modifier is { Name: "PASSING TOUCHDOWN", Cost: ModifierCost };

    /// <summary>
    /// An empty slot gives false, since its missing position isn't equal to QB.
    /// </summary>
    private static bool IsQuarterback(LineupPlayer slot) => slot.CardValue?.Position == CardPosition.QB;

    private static Func<Element?> Tab(int index) => Piece.On<SegmentedTab>(_bar, tab => tab.MenuIndex == index);

    /// <summary>
    /// Also false while the tab isn't on screen.
    /// </summary>
    private static bool IsChosen(int tab) => Tab(tab)() is SegmentedTab { IsActive: true };

    /// <summary>Finds a slot on the sheet for swaps.</summary>
    private static Func<Element?> PlaceIn(int row, int place) => () => _swaps()?.FindAll<LineupRow>().ElementAtOrDefault(row)?.Places[place];

    /// <summary>
    /// False too while the sheet is closed or the place has no card, which sends the guide back to
    /// the first step.
    /// </summary>
    private static bool IsSelected(Func<Element?> place) => place() is CardPlace { Card.IsSelected: true };

    /// <summary>The button that confirms the swaps; null while it can't be pressed.</summary>
    private static Button? Confirm() => _swaps()?.FindAll<Button>().FirstOrDefault(static button => button.Text == Texts.Game_Swap_Confirm && button.InteractableInTree);

    /// <summary>Lets the next play happen, or all plays before one, and waits until the player has seen the result.</summary>
    private async Task Play(uint? until = null)
    {
        // Comes before the play is sent, so that nothing happens in the game while the window is
        // minimised or covered.
        await UntilWatched();
        if (until is { } playId)
            _data.Match.SendAllPlaysUntilPlayId(playId);
        else
            _data.Match.SendNextPlay();
        // Gives the screen time to start showing the play. The checks below also pass when there
        // is nothing to show yet, so without this pause they could let the lesson go on at once.
        await Pause();
        // Waits for the field, which may be slow, so that the guide doesn't speak of a touchdown too early. Then for banners and medals.
        await Until(static () => Stage.Current.Root.Find<GameView>() is not { IsTelling: true } && Stage.Current.Root.Find<ActionBanners>() is not { HasMoment: true }
            && Stage.Current.Root.Find<Banner>() is null && Stage.Current.Root.Find<MedalBanner>() is null);
        await Pause(_readsResult);
    }
}
