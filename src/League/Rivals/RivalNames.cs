/*
 * Builds rival names by joining a first name or a word with another word or a number. Every roll
 * comes from one sequence with a fixed seed, and RivalBook pairs names with rivals by position, so
 * changing a word list or the order of rolls renames rivals.
 */
using System.Globalization;
using Zarn.League.Football;
using Zarn.League.World;

namespace Zarn.League.Rivals;

/// <summary>Makes up names for the rivals.</summary>
internal static class RivalNames
{
    private const int Longest = 15;

    private static readonly string[] _first = Words("""
        Lucky Mighty Salty Sleepy Golden Rusty Silent Turbo Iron Frosty Velvet Electric Grumpy Midnight Sunday Monday Deep Slant
        Blitz Audible Muddy Cosmic Humble Royal Loud Red Wild Captain Coach Doctor Uncle Auntie Grandpa Big Little Old Young
        """);

    private static readonly string[] _second = Words("""
        Punter Kicker Spiral Fumble Huddle Pylon Snap Goalpost Tailgate Whistle Playbook Helmet Hashmark Chinstrap Blitzer
        Otter Moose Badger Walrus Falconer Pickle Waffle Nacho Pretzel Biscuit Tractor Comet Thunder Anchor Lantern Bishop Wizard
        Runner Receiver Rookie Veteran Dynasty Touchdown Fourth Long Overtime
        """);

    /// <summary>As many names as asked for, all of them different.</summary>
    public static IEnumerable<string> Make(int count)
    {
        var dice = new Dice(Dice.Seed(0, "names"));
        HashSet<string> taken = new(StringComparer.OrdinalIgnoreCase);
        for (int number = 0; number < count; number++)
        {
            string name = Invent(dice);
            // A name that is too long or already taken, ignoring case, is rolled again: "Grandpa"
            // and "Touchdown" make 16 letters and fail, "MightyTouchdown" just fits with 15. The
            // loop ends only while unused names remain, which limits the count.
            while (name.Length > Longest || !taken.Add(name))
                name = Invent(dice);
            yield return name;
        }
    }

    private static string Invent(Dice dice)
    {
        const int styles = 4, highestNumber = 99;
        // Rolled even for styles without a number, so each attempt advances the dice here.
        string number = dice.Between(1, highestNumber).ToString(CultureInfo.InvariantCulture);
        return dice.Between(1, styles) switch
        {
            1 => dice.Pick(People.CommonFirstNames) + number,
            2 => dice.Pick(People.CommonFirstNames) + dice.Pick(_second),
            3 => dice.Pick(_second) + number,
            _ => dice.Pick(_first) + dice.Pick(_second),
        };
    }

    /// <summary>
    /// A null separator splits at any white space, line breaks included.
    /// </summary>
    private static string[] Words(string text) => text.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
}
