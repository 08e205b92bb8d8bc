/*
 * Measures how soon a card collection shows the result of opening, grouping, new cards, scrolling
 * and typing. Time runs an action together with one frame of the stage; Tell repeats an action
 * through it, prints the spread and judges the median. Open replaces both the local collection and
 * the stage's content, so the steps after it act on the last page opened. Those steps build on
 * each other: the list goes back to the top before each slow scroll, and the search opens before
 * letters are typed.
 */
using System.Diagnostics;
using System.Numerics;
using Zarn.Engine.Windows;
using Zarn.Shop.Collection;
using Zarn.SportsData;
using Zarn.Store;
using Zarn.Store.Cards;
using Zarn.UI.Fields;

namespace Zarn.Bench;

/// <summary>Opens a collection of 5,000 copies, groups it, searches in it and scrolls through it fast.</summary>
internal static class Collection
{
    private const int Cards = 1500, Copies = 5000, Rounds = 20, Frames = 300;
    private const double LongestFrame = 16;
    private const float Fast = 90, Slow = 23;

    private static readonly TimeSpan _frame = TimeSpan.FromSeconds(1 / 60.0);

    public static int Measure()
    {
        using MemoryWindow window = new(1080, 1920);
        using Stage stage = new(window, new ManualTime()) { Background = Palette.BackGround };
        CollectionExample example = new();
        example.Purse.Give(Enumerable.Range(0, Cards).Select(MakeCard));
        PlayerStore collection = null!;
        // Declarators run from left to right, so cold is the very first opening and the maximum
        // covers the 20 that follow. Both are printed but don't decide the result.
        double cold = Time(Open), opening = Enumerable.Range(0, Rounds).Select(_ => Time(Open)).Max();
        Console.WriteLine($"{Copies} copies of {Cards} cards: open after {opening:0} ms ({cold:0} the first time)");

        bool isFast = Tell("group", round => collection.Group((GroupBy)(round % 5)));
        collection.Group(GroupBy.CardRarity);
        isFast &= Tell("inventory", _ => example.Purse.Give(Enumerable.Range(0, Cards).Select(MakeCard)));
        isFast &= Tell("scroll", _ => collection.Find<RowList>()!.Offset += new Vector2(0, Fast), Frames);
        RowList list = collection.Find<RowList>()!;
        list.Offset = Vector2.Zero;
        isFast &= SamePictures.Compare("  Scrolled", window, stage, _ => list.Offset += new Vector2(0, Slow));
        list.Offset = Vector2.Zero;
        isFast &= SamePictures.LeaveNoGarbage(stage, _ => list.Offset += new Vector2(0, Slow));
        collection.OpenSearch();
        TextField field = collection.Find<TextField>()!;
        // Types the beginnings of the word in turn, from "a" to "athlete"; round 7 starts with "a"
        // again.
        isFast &= Tell("letter", round => field.Text = "athlete"[..(1 + round % 7)]);
        return isFast ? 0 : 1;

        void Open() => stage.Root.Children = [collection = new PlayerStore(example.Services) { Place = Place.Fill() }];

        bool Tell(string what, Action<int> action, int rounds = Rounds)
        {
            // Sorted, so that with 20 rounds index 10 is the median, 18 the mark for nine in ten
            // and 19 the slowest.
            double[] times = [.. Enumerable.Range(0, rounds).Select(round => Time(() => action(round))).Order()];
            Console.WriteLine($"  {what,-9} shown after {times[rounds / 2]:0.0} ms, nine in ten within {times[rounds * 9 / 10]:0.0}, at most {times[^1]:0.0} ms");
            return times[rounds / 2] < LongestFrame;
        }

        double Time(Action action)
        {
            long start = Stopwatch.GetTimestamp();
            action();
            stage.Step(_frame);
            TimeSpan taken = Stopwatch.GetElapsedTime(start);
            // The rest of the frame goes to the engine's other threads, which draw ahead what the player is about to see, as they do in
            // a window.
            if (taken < _frame)
                Thread.Sleep(_frame - taken);
            return taken.TotalMilliseconds;
        }
    }

    /// <summary>
    /// Three numbers in a row share a ZarnId and differ in rarity: 6, 7 and 8 all get the one made
    /// from 2. A card has 5000 / 1500 = 3 copies and every third card one more, which makes 1500 *
    /// 3 + 500 = 5000.
    /// </summary>
    private static CardValue MakeCard(int number) => new()
    {
        Id = new Guid(number, 2, 0, new byte[8]),
        ZarnId = new Guid(number / 3, 1, 0, new byte[8]),
        Name = $"Athlete {(char)('A' + number % 26)}{number / 3}",
        Position = CardPosition.QB + number / 3 % 5,
        Team = TeamId.ARI + number / 3 % 30,
        CardType = CardRarity.Common + number % 3,
        Number = $"{number / 3 % 100}",
        Level = 1 + number % 5,
        Tier = 1 + number % 5,
        Quantity = Copies / Cards + (number % 3 == 0 ? 1 : 0),
    };
}
