/*
 * Turns the mouse wheel over a very long list and checks both the time of a frame and that the
 * rows in view have their views. The list makes Message views and fills them by index, so a row's
 * height follows from the text that Show puts in. Spin runs twice on the same list: the first run
 * warms up and its result is dropped, the second goes on from there and decides the exit code.
 */
using System.Diagnostics;
using Zarn.Engine.Windows;
using Zarn.UI.Avatars;

namespace Zarn.Bench;

/// <summary>Scrolls fast through 100,000 messages of every length, whose heights are only known once they are shown.</summary>
internal static class LongList
{
    private const int Rows = 100_000, Frames = 600, TurnsPerFrame = 5;
    private const float LongestFrame = 4;

    private static readonly string[] _words =
        "the our game kick ball line week run pass deep down field score lead card deck late sure wait what a night for catch throw".Split(' ');

    private static readonly TimeSpan _frame = TimeSpan.FromSeconds(1 / 60.0);

    public static int Measure()
    {
        using MemoryWindow window = new(1080, 1920);
        using Stage stage = new(window, new ManualTime()) { Background = Palette.BackGround };
        RowList list = new()
        {
            Place = Place.Fill(),
            Make = static _ => new Message(),
            Fill = static (view, index) => ((Message)view).Show(index),
            Gap = 24,
        };
        stage.Root.Children.Add(list);
        stage.Step(_frame);
        list.Count = Rows;
        // WheelTurned gets no position, so the pointer is first put in the middle of the window,
        // over the list.
        stage.Input.PointerMoved(540, 960);
        Spin();
        (double[] times, int missing) = Spin();
        Array.Sort(times);
        Console.WriteLine($"{Rows:n0} rows under a spinning wheel: {times[Frames / 2]:0.00} ms a frame, slowest in a hundred {times[Frames * 99 / 100]:0.00} ms; {missing} rows missing");
        return times[Frames / 2] < LongestFrame && missing == 0 ? 0 : 1;

        (double[] Times, int Missing) Spin()
        {
            double[] times = new double[Frames];
            int missing = 0;
            for (int i = 0; i < Frames; i++)
            {
                for (int turn = 0; turn < TurnsPerFrame; turn++)
                    stage.Input.WheelTurned(0, -1);
                // The clock starts after the five turns, so the time is that of the frame which
                // answers them.
                long start = Stopwatch.GetTimestamp();
                stage.Step(_frame);
                times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
                (int first, int last) = list.RowsInView;
                // Looks after each frame, last row included, whether a row that should be visible
                // has no view; the player would see a hole there.
                for (int row = first; row <= last; row++)
                    if (list.ViewOf(row) is null)
                        missing++;
            }
            return (times, missing);
        }
    }

    private sealed class Message : Column
    {
        private readonly Label _name = new(TextStyle.Label) { Color = Palette.TextDiamond3 };
        private readonly Label _text = new(TextStyle.Body) { Color = Palette.TextDiamond1, MaxLines = Label.AnyNumber };

        public Message()
        {
            Padding = new Insets(40, 24);
            Gap = 24;
            Children = [new Row { Gap = 16, Children = [new AvatarFrame(72), _name] }, _text];
        }

        public void Show(int index)
        {
            // Seeded with the index, so a row gets the same 1 to 60 words whenever it is filled,
            // and its height doesn't change when it comes back.
            Random random = new(index);
            _name.Text = $"Player {index}";
            _text.Text = string.Join(' ', Enumerable.Range(0, 1 + random.Next(60)).Select(_ => _words[random.Next(_words.Length)]));
        }
    }
}
