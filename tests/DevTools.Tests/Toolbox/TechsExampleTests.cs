/*
 * Checks that a text is filled with its number and that a countdown is rewritten once per second,
 * not once per frame.
 */
using Zarn.DevTools.Toolbox.Menus;
using Zarn.Game.Tests;

namespace Zarn.DevTools.Tests.Toolbox;

public sealed class TechsExampleTests
{
    [Fact]
    public void The_timer_is_written_once_a_second()
    {
        using ClientStage client = new();
        LocalizationDB.Init(LanguageID.English);
        // Starts 10 ms short of a day: 59.97 s show as 59, and three seconds later 56.97 show as
        // 56.
        UITechsExample example = new(7) { DateForTimer = Time.UtcNow.AddDays(1).AddMilliseconds(-10) };
        client.Stage.Root.Children.Add(example);
        client.Run(0.02);
        LocalizedText[] texts = [.. example.FindAll<LocalizedText>()];
        Assert.Equal("The number is 7", texts[0].Text);

        int written = 0;
        texts[1].TextUpdated += _ => written++;
        client.Run(3);
        Assert.Equal((3, "23h 59m 56s"), (written, texts[1].Text));
    }
}
