/*
 * Fills a weekend with games, shows the events menu and measures its frames while the list moves
 * by 23 at a time. Scroll serves three passes in a row, which share the list's offset and the
 * direction in way, so each goes on where the one before stopped. The exit code depends on the
 * last two.
 */
using System.Numerics;
using Zarn.Engine.Windows;
using Zarn.Events;
using Zarn.EventScreens;
using Zarn.EventScreens.Hub;
using Zarn.SportsData;

namespace Zarn.Bench;

/// <summary>Scrolls up and down through the events of a full week.</summary>
internal static class EventList
{
    private const int Games = 16;
    private const float Step = 23;

    private static readonly TimeSpan _frame = TimeSpan.FromSeconds(1 / 60.0);

    public static int Measure()
    {
        using MemoryWindow window = new(1080, 1920);
        using Stage stage = new(window, new ManualTime()) { Background = Palette.BackGround };
        EventWeekend weekend = new();
        // Game 15 would need teams 30 and 31; the remainder takes it back to the first two.
        for (int game = 0; game < Games; game++)
            weekend.Add($"Game {game + 1}", 20 + 3 * game, EventStatus.Upcoming, (TeamId.ARI + 2 * game % 30, TeamId.ARI + (2 * game + 1) % 30));
        EventsMenu events = new(weekend.Services) { Place = Place.Fill() };
        stage.Root.Children.Add(events);
        for (int i = 0; i < 60; i++)
            stage.Step(_frame);
        ScrollView list = events.Find<ScrollView>()!;
        float way = Step;
        // The first time through doesn't count: pictures are drawn for the first time then.
        SamePictures.LeaveNoGarbage(stage, Scroll);
        return SamePictures.Compare($"{Games * 3} events", window, stage, Scroll) & SamePictures.LeaveNoGarbage(stage, Scroll) ? 0 : 1;

        void Scroll(int frame)
        {
            // Turns round before a step would leave the range: at 12 on the way up, 12 - 23 is
            // below 0, so the offset becomes 35.
            if (list.Offset.Y + way < 0 || list.Offset.Y + way > list.Range.Y)
                way = -way;
            list.Offset += new Vector2(0, way);
        }
    }
}
