using Zarn.Events;
using Zarn.EventScreens;
using Zarn.SportsData;
using Zarn.Store;
using Zarn.Store.Crafting;
using Zarn.Store.Rewards;
using Zarn.Shop.Cards;

namespace Zarn.Shop.Collection;

/// <summary>A collection as the pictures of the design show it, and everything around it.</summary>
internal sealed class CollectionExample
{
    private static readonly (string Name, CardPosition Position, TeamId Team, CardRarity Rarity, int Number, int Level, int Quantity)[] _athletes =
    [
        ("Rafael Quintero", CardPosition.QB, TeamId.KC, CardRarity.Unique, 9, 1, 1),
        ("Tariq Banks", CardPosition.WR, TeamId.GB, CardRarity.Legendary, 11, 3, 0),
        ("Emil Brandt", CardPosition.TE, TeamId.KC, CardRarity.Legendary, 88, 3, 1),
        ("Owen Marsh", CardPosition.TE, TeamId.GB, CardRarity.Legendary, 86, 3, 1),
        ("Isaiah Thorne", CardPosition.RB, TeamId.PHI, CardRarity.Legendary, 27, 3, 1),
        ("Femi Adeyemi", CardPosition.RB, TeamId.NO, CardRarity.Premium, 52, 1, 1),
        ("Marcus Okonkwo", CardPosition.WR, TeamId.SF, CardRarity.Premium, 84, 1, 1),
        ("Jonah Pruitt", CardPosition.RB, TeamId.NYJ, CardRarity.Premium, 23, 1, 2),
        ("Milo Sorensen", CardPosition.WR, TeamId.NYJ, CardRarity.Premium, 80, 3, 1),
        ("Wes Tate", CardPosition.QB, TeamId.PIT, CardRarity.Premium, 7, 1, 1),
        ("Cole Vanterpool", CardPosition.QB, TeamId.NYJ, CardRarity.Premium, 14, 1, 1),
        ("Caleb Adair", CardPosition.K, TeamId.NYJ, CardRarity.Common, 3, 1, 1),
        ("Reggie Ash", CardPosition.WR, TeamId.GB, CardRarity.Common, 83, 1, 1),
        ("Dante Holloway", CardPosition.QB, TeamId.GB, CardRarity.Common, 12, 1, 1),
        ("Theo Lindqvist", CardPosition.QB, TeamId.GB, CardRarity.Common, 5, 1, 1),
        ("Andre Whitlock", CardPosition.WR, TeamId.GB, CardRarity.Common, 17, 1, 1),
        ("Darnell Voss", CardPosition.RB, TeamId.SF, CardRarity.Common, 31, 1, 1),
        ("Pavel Zeller", CardPosition.K, TeamId.PHI, CardRarity.Common, 2, 1, 1),
    ];

    private readonly EventWeekend _weekend = new();
    private readonly LimitedRosterManager _roster = new();

    /// <param name="slots">How many cards fit.</param>
    /// <param name="isEmpty">Whether there are no cards yet.</param>
    public CollectionExample(int slots = 22, bool isEmpty = false)
    {
        Purse.Give(StoreExamples.Currencies with { CollectionCardSlotQuantity = slots, DustQuantity = 3400 });
        _roster.Init(Purse, _weekend.Contests);
        if (isEmpty)
            return;
        Purse.Give([.. Cards]);
        Purse.UpdateLockedCards([new LineupCards(_weekend.Add("Sunday Early", 2, EventStatus.Upcoming, (TeamId.GB, TeamId.NYJ))[0].Id, [Cards[1].Id])]);
        Purse.Give([.. Cards.Where(static card => card.Quantity > 0)]);
    }

    public static IReadOnlyList<CardValue> Cards { get; } = [.. _athletes.Select(static (athlete, index) => Make(index, athlete.Level, athlete.Quantity))];

    public Purse Purse { get; } = new();

    public CardServices Services => new()
    {
        Store = Purse,
        Purchases = new PrimaryStoreUiHelper(new RewardSequencerManager()),
        Roster = _roster,
        Events = _weekend.Contests,
        Content = _weekend.Services.Content,
        Switches = _weekend.Services.Switches,
        DustConfig = static () => new DustConfig(),
        LevelupConfig = static () => new LevelupConfig(),
        CreateCard = static _ => null,
        FindAthlete = static _ => null,
        BuySlots = static () => { },
    };

    private static CardValue Make(int index, int level, int quantity)
    {
        (string name, CardPosition position, TeamId team, CardRarity rarity, int number, _, _) = _athletes[index];
        return new CardValue
        {
            Id = new Guid(1, 1, (short)level, 0, 0, 0, 0, 0, 0, 0, (byte)index),
            ZarnId = new Guid(2, 0, 0, 0, 0, 0, 0, 0, 0, 0, (byte)index),
            Name = name,
            Position = position,
            Team = team,
            CardType = rarity,
            Number = $"{number}",
            Level = level,
            MaxLevel = 5,
            Tier = 1 + index % 3,
            Quantity = quantity,
            Abilities = [new Ability { Name = AbilityOf(position), Value = rarity switch { CardRarity.Unique => 0.4, CardRarity.Legendary => 0.25, CardRarity.Premium => 0.15, _ => 0.08 } }],
        };
    }

    private static AbilityType AbilityOf(CardPosition position) => position switch
    {
        CardPosition.QB => AbilityType.PassingYards,
        CardPosition.RB => AbilityType.RushingYards,
        CardPosition.K => AbilityType.FieldGoals,
        _ => AbilityType.Reception,
    };
}
