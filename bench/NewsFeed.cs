/*
 * Loads a community feed to its end and measures its frames, first still and then scrolling back
 * up. Settle follows each step that brings new posts into view, because their pictures come from
 * other threads and would otherwise arrive during the measurements. The exit code is 0 only if the
 * three checks of SamePictures pass.
 */
using System.Numerics;
using Zarn.Clans;
using Zarn.Clans.Screens;
using Zarn.Community;
using Zarn.Community.Feed;
using Zarn.Engine.Windows;
using Zarn.Online.Parameters;
using Zarn.Shop;

namespace Zarn.Bench;

/// <summary>Scrolls through a feed of 1,000 posts, each with a picture and a film.</summary>
internal static class NewsFeed
{
    private const int Posts = 1000;
    private const float Slow = 23;

    private static readonly TimeSpan _frame = TimeSpan.FromSeconds(1 / 60.0), _patience = TimeSpan.FromMilliseconds(10);

    public static int Measure()
    {
        using MemoryWindow window = new(1080, 1920);
        using Stage stage = new(window, new ManualTime()) { Background = Palette.BackGround };
        // Copies of one example post that differ only in ItemId, from "0" to "999".
        CommunityItemData[] posts = [.. Enumerable.Range(0, Posts).Select(static number => CommunityExamples.Result with { ItemId = $"{number}" })];
        ClanServices clanServices = ClanScreenExamples.Services(new ClanTown()) with { Switches = new ShopExample.Switches(FeatureSwitch.ClanV2, FeatureSwitch.CommunityL1) };
        stage.Root.Children.Add(new CommunityPanel(CommunityExamples.Services(clanServices, new CommunityExamples.NewsDesk(posts))) { Place = Place.Fill() });
        Settle();

        RowList list = stage.Root.Find<RowList>()!;
        // Scrolls to the last page, so that all posts are loaded.
        while (list.Offset.Y < list.Range.Y)
        {
            // Reaching the bottom can load more posts and so lengthen Range; the loop ends once
            // the list is still at its end after settling.
            list.SnapToBottom();
            Settle();
        }
        bool isFast = SamePictures.Compare($"{Posts} posts, still", window, stage, static _ => { }) & SamePictures.LeaveNoGarbage(stage, static _ => { });
        // The list stands at its bottom here, so the offset has to shrink for anything to move.
        return isFast & SamePictures.Compare("  Scrolled", window, stage, _ => list.Offset -= new Vector2(0, Slow)) ? 0 : 1;

        // Runs frames until the pictures, which other threads load, have arrived.
        void Settle()
        {
            for (int i = 0; i < 30; i++)
            {
                stage.Step(_frame);
                Thread.Sleep(_patience);
            }
        }
    }
}
