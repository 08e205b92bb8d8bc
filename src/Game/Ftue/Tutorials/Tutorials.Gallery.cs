/*
 * Plays lessons without a player up to a chosen moment, so that a picture can be taken there. All
 * lists the pictures, and Moment starts a lesson with example services and then presses Enter once
 * for each wait it was given. The cards come from the content files: ReadCards turns each series
 * into one card per level, and Services looks them up by id or by athlete. When a lesson's steps
 * change, the waits in All must change with them.
 */
using Zarn.Core.Json;
using Zarn.Engine.Devices;
using Zarn.Engine.Input;
using Zarn.Gallery;
using Zarn.GameCenter;
using Zarn.Shop.Collection;
using Zarn.SportsData;
using Zarn.Store;
using Zarn.Store.Cards;
using Zarn.Store.Packs;
using Zarn.Store.Rewards;
using Zarn.UI.Lessons;

namespace Zarn.Ftue.Tutorials;

/// <summary>Pictures of one moment in each lesson.</summary>
internal sealed class TutorialPictures : IPictures
{
    private const float BetweenPresses = 0.8f, PlaysTake = 3, MatchBegins = 2, SceneComes = 1;
    /// <summary>
    /// A Guid has 16 bytes, so the last has index 15.
    /// </summary>
    private const int LastByte = 15;

    /// <summary>
    /// Read once, when the class is first used, and shared by all pictures.
    /// </summary>
    private static readonly Dictionary<Guid, CardValue> _cards = ReadCards();

    public IEnumerable<Picture> All =>
    [
        Moment("lesson-line-up", static place => new BuildLineupTutorial(place), BetweenPresses, 0, 0, 2.5f, 0, 0),
        Moment("lesson-event", static place => new RegisterEventTutorial(place), PlaysTake, 0, 0),
        Moment("lesson-cards", static place => new CardCollectionTutorial(place), PlaysTake, 0, 0),
        Moment("lesson-live", static place => new LiveGameplayTutorial(place), PlaysTake, PlaysTake, 0, 0, PlaysTake),
        Moment("lesson-match", static place => new BeatTheTargetTutorial(place), MatchBegins),
        Moment("wide-lesson-live", static place => new LiveGameplayTutorial(place), PlaysTake, PlaysTake, 0, 0, PlaysTake) with { Size = Picture.WideWindow, Build = FtuePictures.InScene },
    ];

    /// <param name="name">The picture's name.</param>
    /// <param name="make">Makes the lesson.</param>
    /// <param name="waits">How much longer than usual to wait after each press.</param>
    private static Picture Moment(string name, Func<LessonPlace, TrainingCampTutorial> make, params float[] waits) => new(name, static () => new Element())
    {
        Then = (stage, _) =>
        {
            // The hand moves the stage on in steps of 0.02 seconds while it waits.
            Hand hand = new(stage, () => stage.Step(TimeSpan.FromSeconds(0.02)));
            hand.Wait(SceneComes);
            Guide guide = new(static () => { });
            guide.Open();
            TrainingCampTutorial lesson = make(new LessonPlace(Services, guide, Texts.Button_ToTheEvents, static _ => { }));
            guide.Team = lesson.Team;
            // Not awaited: the lesson goes on only while the hand below moves the stage and
            // presses keys, so waiting for it here would block both.
            Background.Observe(lesson.StartTutorial());
            hand.Wait(BetweenPresses);
            // The number of waits is the number of presses. For 3, 3, 0, 0, 3 Enter is pressed
            // five times, followed by waits of 3.8, 3.8, 0.8, 0.8 and 3.8.
            foreach (float wait in waits)
            {
                hand.Press(Key.Enter);
                hand.Wait(BetweenPresses + wait);
            }
        },
    };

    /// <summary>
    /// Builds new services at each call, so one lesson's purse and collection don't carry over to
    /// the next. An athlete has several cards, and FindAthlete returns the first that it meets, or
    /// null; CreateCard gives null for an unknown id.
    /// </summary>
    internal static FtueServices Services => new()
    {
        GameCenter = new GameExample((TeamId.PHI, TeamId.GB)).Services with { FindAthlete = static athlete => _cards.Values.FirstOrDefault(card => card.ZarnId == athlete) },
        Cards = new CollectionExample().Services with { CreateCard = static id => _cards.GetValueOrDefault(id) },
        Packs = new PackServices { Store = new Purse(), Rewards = new RewardSequencerManager(), Ways = new Signposts(), IsRosterLimited = static () => false },
    };

    /// <summary>Reads the league's cards from its content. The ids of higher levels differ only in the last byte.</summary>
    private static Dictionary<Guid, CardValue> ReadCards()
    {
        // Athletes are keyed by id for the lookup below. An id that occurs twice throws here.
        Dictionary<Guid, Athlete> athletes = Read<Athlete>("athletes").ToDictionary(static athlete => athlete.ZarnId);
        Dictionary<Guid, CardValue> cards = [];
        foreach (AthleteCards line in Read<AthleteCards>("cards"))
        {
            // Pairs each series with its rarity. Premium and legendary may be missing, and the
            // inner loop then makes no cards for them.
            foreach ((Series? series, CardRarity rarity) in new[] { (line.Common, CardRarity.Common), (line.Premium, CardRarity.Premium), (line.Legendary, CardRarity.Legendary) })
            {
                for (int level = 1; series is not null && level <= UI.Cards.CardFace.TopLevel; level++)
                {
                    Athlete athlete = athletes[line.Athlete];
                    // Level 1 changes nothing, so it keeps the id of the series; level 3 flips the
                    // bits of 2, which turns a last byte of A0 into A2.
                    Guid id = Change(series.Id, (byte)(level - 1));
                    // The ids for dust and for levelling up come from the same series id, with
                    // 0x40 and 0x80 added to the level. The three groups stay apart as long as the
                    // top level is below 64. The booster grows by 0.02 a level: 0.08 at level 1,
                    // 0.12 at level 3.
                    cards[id] = new CardValue
                    {
                        Id = id,
                        ZarnId = athlete.ZarnId,
                        Name = $"{athlete.FirstName} {athlete.LastName}",
                        Position = athlete.Position,
                        Team = athlete.Club,
                        Number = $"{athlete.Number}",
                        CardType = rarity,
                        Level = level,
                        MaxLevel = UI.Cards.CardFace.TopLevel,
                        DustId = Change(series.Id, (byte)(0x40 + level)),
                        LevelUpId = Change(series.Id, (byte)(0x80 + level)),
                        Abilities = [new Ability { Name = series.Booster, Value = 0.06 + 0.02 * level }],
                    };
                }
            }
        }
        return cards;
    }

    /// <summary>
    /// Uses exclusive or, so the same change made twice gives the first id again, and different
    /// values of the byte give different ids.
    /// </summary>
    private static Guid Change(Guid id, byte by)
    {
        byte[] bytes = id.ToByteArray();
        bytes[LastByte] ^= by;
        return new Guid(bytes);
    }

    /// <summary>
    /// Runs while the static cards are being set, so a missing or unreadable file makes the first
    /// use of the class fail.
    /// </summary>
    private static List<T> Read<T>(string file) => JsonHelper.ParseJson<List<T>>(File.ReadAllText(Path.Combine(Folders.Content, $"{file}.json")))!;

    private sealed record Athlete(Guid ZarnId, TeamId Club, CardPosition Position, int Number, string FirstName, string LastName);

    /// <summary>
    /// Athlete is here the id of a player in the other file, not the record above.
    /// </summary>
    private sealed record AthleteCards(Guid Athlete, Series Common, Series? Premium, Series? Legendary);

    private sealed record Series(Guid Id, AbilityType Booster);
}
