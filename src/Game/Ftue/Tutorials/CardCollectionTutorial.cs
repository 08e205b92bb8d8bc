using Material.Icons;
using Zarn.Events;
using Zarn.Ftue.Scripted;
using Zarn.Online.Parameters;
using Zarn.Shop.Cards;
using Zarn.Shop.Collection;
using Zarn.SportsData;
using Zarn.Store;
using Zarn.Store.Cards;
using Zarn.Store.Currencies;
using Zarn.UI.Buttons;
using Zarn.UI.Cards;
using Zarn.UI.Lessons;
using Zarn.UI.Tabs;

namespace Zarn.Ftue.Tutorials;

/// <summary>The lesson about levelling up and recycling cards.</summary>
internal sealed class CardCollectionTutorial : TrainingCampTutorial
{
    private static readonly PlayerCurrencies _money = new() { DustQuantity = 180, SoftQuantity = 3500, CollectionCardSlotQuantity = 50 };

    private static readonly TimeSpan _afterRecycling = TimeSpan.FromSeconds(3);

    private static readonly Func<Element?> _detail = Piece.Of<CardDetail>(), _bin = Piece.Of<RecycleBinPanel>();

    private readonly FakeDataProvider _data;

    /// <summary>The player's lowest and highest card of one athlete, and the next level of the highest.</summary>
    private readonly CardValue _lowest, _highest, _next;

    public CardCollectionTutorial(LessonPlace place) : base("Card Collection Tutorial", place, TeamsDatas.GetTeamDataById(TeamId.PHI)?.Look)
    {
        FtueGameConfiguration content = new(Services.Cards.CreateCard);
        IReadOnlyList<CardValue> cards = content.ReadCollection("collection");
        CardValue[] same = [.. cards.GroupBy(static card => card.ZarnId).MaxBy(static athlete => athlete.Count())!.OrderBy(static card => card.Level)];
        (_lowest, _highest) = (same[0], same[^1]);
        // The last one costs more than the player has left. Its price is shown, as on the player's own cards.
        CardValue[] higher = [.. content.ReadCollection("collection-levelled-up").Where(card => card.ZarnId == _highest.ZarnId && card.Level > _highest.Level)];
        _next = higher[0];
        _data = new FakeDataProvider(Services.GameCenter, Services.Cards, [], new(), [], new LessonWays(place));
        _data.Store.Give(_money, cards, higher);
        _data.Roster.Init(_data.Store, _data.Events);
    }

    /// <summary>How many copies are chosen for recycling.</summary>
    private static int Chosen => Stage.Current.Root.Find<CardRecyclageMenu>()?.Chosen.Count ?? 0;

    private int CardCount => ((ISecondaryStoreManager)_data.Store).CardCount;

    protected override async Task<DrillResult?> Run()
    {
        SetStep("Card Collection Startup Panel");
        await Guide.Explain(new Saying(Texts.Drill_Cards_Description) { Title = Texts.Drill_Cards_Title });

        SetStep("Card Collection Tutorial");
        Forget(Pages.Open(new Collection(_data.Cards)));
        await Pause();

        SetStep("My Roster");
        // Only the cards: there is room for the text in the empty list below them.
        Func<Element?> list = Piece.Of<CardRows<OwnedCard>>();
        await Guide.Explain(new Saying(Texts.Drill_Collection_Description, () => (list() as ScrollView)?.Content) { Title = Texts.Drill_Collection_Title });
        if (Services.GameCenter.Events.Switches.GetFeatureSwitch(FeatureSwitch.LimitedRoster))
        {
            SetStep("Limited Collection");
            await Guide.Explain(new Saying(Texts.Drill_Slots_Description, Piece.Of<LimitedRosterCounter>()) { Title = Texts.Drill_Slots_Title });
        }

        SetStep("Card Details");
        await Guide.AskFor(
            new Saying(Texts.Drill_CardDetails_Description) { Title = Texts.Drill_CardDetails_Title },
            Piece.Of<CardButton>(card => card.Subject is Guid id && id == _highest.Id),
            static () => _detail() is not null);
        await Guide.WaitForPage();

        SetStep("Level and Booster");
        Func<Element?> card = Piece.On<CardButton>(_detail);
        await Guide.AskFor(new Saying(Texts.Drill_Booster_Description) { Title = Texts.Drill_Booster_Title }, card, () => card() is CardButton { Card.TurnsToBack: true });
        await Pause();

        SetStep("Leveling Up");
        // It stands right of what recycling brings.
        Func<Element?> price = Piece.On<CraftAmounts>(_detail, static amounts => amounts.Index > 0);
        await Guide.AskFor(
            new Saying(Texts.Drill_LevelUp_Description, Piece.On<LevelSteps>(_detail), price, Piece.On<ScreenBar>(_detail)) { Title = Texts.Drill_LevelUp_Title },
            Piece.On<Button>(_detail, static button => button.Text == Texts.Card_LevelUp),
            () => _data.Store.CardsInInventory.Value.ContainsKey(_next.Id));
        await Until(() => card() is CardButton { Card.Face.Level: var level } && level == _next.Level && Stage.Current.Root.Find<LevelUpCelebration>() is null);
        await Pause();

        SetStep("Fantasy and Player News");
        await Guide.AskFor(
            new Saying(Texts.Drill_CardNews_Description, Piece.On<SegmentedTabs>(_detail)) { Title = Texts.Drill_CardNews_Title },
            Piece.On<IconButton>(Piece.On<ScreenBar>(_detail)),
            static () => _detail() is null);

        SetStep("Recycling Button");
        await Guide.AskFor(
            new Saying(Texts.Drill_Recycle_Description) { Title = Texts.Drill_Recycle_Title },
            Piece.On<IconButton>(Piece.Of<CollectionBar>(), static button => button.Icon == MaterialIconKind.Recycle),
            static () => _bin() is not null);
        await Guide.WaitForPage();

        SetStep("Recycling First Card");
        Task both = Guide.AskFor(new Saying(Texts.Drill_Recycle_Choose, Copy(0), Copy(1)) { OrPress = IsLeft }, Piece.Of<CardButton>(IsLeft), () => Chosen > 1);
        await Until(static () => Chosen > 0);
        SetStep("Recycling Second Card");
        await both;

        SetStep("Confirm Recycle");
        int before = CardCount;
        // The text goes as the cards begin to crumble. When they are gone, it would come to light once more.
        await Guide.AskFor(new Saying(Texts.Drill_Recycle_Confirm, _bin), Piece.On<Button>(_bin), static () => Stage.Current.Root.Find<RecyclingScene>() is not null);
        await Until(() => CardCount < before);
        await Pause(_afterRecycling);

        SetStep("Finish Tutorial");
        return new DrillResult(Texts.Drill_Cards_Reward);
    }

    /// <summary>Finds one of the two copies to recycle. By its index, since the rows may be in any order in the tree.</summary>
    private Func<Element?> Copy(int index) => Piece.Of<CardButton>(card => card.Subject is CardCollectionViewModel copy && copy.CardValue.Id == _lowest.Id && copy.Index == index);

    /// <summary>Whether this is one of them, and isn't chosen yet.</summary>
    private bool IsLeft(Element card) =>
        card is CardButton { Subject: CardCollectionViewModel copy } && copy.CardValue.Id == _lowest.Id && Stage.Current.Root.Find<CardRecyclageMenu>()?.Holds(copy) == false;

    /// <summary>The collection as a page of its own, without the menu around it.</summary>
    private sealed class Collection : Page
    {
        public Collection(CardServices services) =>
            Children = [new ScreenBar(Texts.Menu_Collection, Close) { IsOverGrid = true }, new PlayerStore(services) { Place = Place.Fill(0, ScreenBar.BarHeight, 0, 0) }];
    }
}
