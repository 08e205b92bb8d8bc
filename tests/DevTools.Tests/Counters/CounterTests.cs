/*
 * Pins down the figures that the on-screen counters show: frame times, the rate of a whole game,
 * memory, and numbers drawn as strokes. The counters are fed made-up frame lengths, so the results
 * don't depend on the machine's real speed. The drawing test renders through `Draw` twice and
 * compares the raw pixels.
 */
using System.Numerics;
using SkiaSharp;
using Zarn.DevTools.Counters;
using Zarn.Game.Tests;

namespace Zarn.DevTools.Tests.Counters;

public sealed class CounterTests
{
    [Fact]
    public void A_second_of_frames_gives_the_rate_and_what_is_older_falls_out()
    {
        TimingStatistics frames = new();
        for (int i = 0; i < 30; i++)
            frames.Update(0.1f);
        // Thirty frames of 0.1 s give 0.05, so this figure is not the plain mean of the frame
        // lengths.
        Assert.Equal(0.05f, frames.AvgFrameTime, 3);
        for (int i = 0; i < 60; i++)
            frames.Update(0.02f);
        Assert.Equal(0.02f, frames.AvgFrameTime, 3);
        // The 60 short frames last 1.2 s and push the long ones out of the average, but the
        // extremes still remember 0.1.
        Assert.Equal((0.02f, 0.1f), (frames.MinFrameTime, frames.MaxFrameTime));
    }

    [Fact]
    public void A_game_keeps_a_rate_for_each_second_and_none_beyond_its_end()
    {
        InGameFpsStats game = new();
        game.Update(1);
        // Time that passes before `Start` leaves no rate, and the average of none is NaN, not
        // zero.
        Assert.True(float.IsNaN(game.GameAverage()));
        game.Start(gameLength: 3);
        for (int i = 0; i < 125; i++)
            game.Update(1 / 50f);
        // The first second's rate is too high, because the average covers more frames than there have been.
        Assert.InRange(game.GameAverage(), 50, 56);
        // A hitch of nine seconds counts as seconds without frames. Those after the game's end are ignored.
        game.Update(9);
        // Two seconds at 50 to 56 frames and one empty second give about 100 / 3 = 33 to 112 / 3 =
        // 37.
        Assert.InRange(game.GameAverage(), 33, 37);
        float average = game.GameAverage();
        game.Update(9);
        Assert.Equal(average, game.GameAverage());
    }

    [Theory]
    [InlineData(480, "00FF00")]
    [InlineData(481, "FFEB04")]
    [InlineData(540, "FFEB04")]
    [InlineData(541, "FF0000")]
    public void Memory_turns_yellow_and_red_before_its_limit(int megabytes, string color) =>
        Assert.Equal(color, new OnScreenMemoryStats { AverageMemoryUsage = megabytes }.Color.ToString());

    [Fact]
    public void The_memory_report_has_a_line_for_each_figure()
    {
        using ClientStage client = new();
        RecordingLogger log = RecordingLogger.Start();
        OnScreenMemoryStats.OutputDebugMemory();
        string[] lines = Assert.Single(log.Entries).Message.Split('\n');
        Assert.Equal(9, lines.Length);
        Assert.All(lines, static line => Assert.Matches(@"^[A-Z][a-z' ]+: [\d.]+( \(\d+%\))?\r?$", line));
    }

    /// <summary>Compares the drawing of a number with that of its digits side by side.</summary>
    [Theory]
    [InlineData(0, "0")]
    [InlineData(1234, "1234")]
    [InlineData(-45, "-45")]
    public void A_number_is_drawn_digit_by_digit(int number, string digits)
    {
        byte[] whole = Draw(pen => pen.AddNumber(number, default, Color.White));
        byte[] parts = Draw(pen =>
        {
            for (int i = 0; i < digits.Length; i++)
            {
                // Digits stand 1.25 digit sizes apart: with size 0.1 the third one begins at 0.25.
                Vector2 place = new(i * 0.1f * 1.25f, 0);
                if (char.IsDigit(digits[i]))
                    pen.AddDigits(digits[i] - '0', place, Color.White);
                else
                    pen.AddChar(digits[i], place, Color.White);
            }
        });
        // Two blank pictures would be equal too, so something must have been drawn.
        Assert.Contains(whole, static part => part != 0);
        Assert.Equal(parts, whole);
    }

    private static byte[] Draw(Action<LinePen> draw)
    {
        using SKBitmap picture = new(200, 100);
        using SKCanvas canvas = new(picture);
        draw(new LinePen(canvas, new(200, 100), anchor: new(0.05f, 0.9f), digitSize: 0.1f));
        return picture.Bytes;
    }
}
