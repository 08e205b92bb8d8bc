/*
 * Describes scenes of the community tab and of single film screens, built from example data. All
 * pairs each name with a function that makes the scene and, where needed, a Then step that acts on
 * it afterwards. Feed and Menu assemble a main menu around a NewsDesk, whose posts and SilentFrom
 * decide whether the feed is full, empty or failing. Develop holds a scene back until its pictures
 * have loaded.
 */
using System.Diagnostics;
using Zarn.Clans;
using Zarn.Clans.Screens;
using Zarn.Community.Feed;
using Zarn.Community.Films;
using Zarn.Gallery;
using Zarn.Online.Parameters;
using Zarn.Shop;
using Zarn.Store;
using Zarn.Store.Currencies;
using Zarn.UI.Avatars;
using Zarn.UI.Football;

namespace Zarn.Community;

/// <summary>Pictures of the community tab: its feed in every state, and the links to other services.</summary>
internal sealed class CommunityPictures : IPictures
{
    /// <summary>
    /// Real time, measured by Stopwatch in Develop and not by the stage's clock.
    /// </summary>
    private static readonly TimeSpan _patience = TimeSpan.FromSeconds(10);

    public IEnumerable<Picture> All =>
    [
        Feed("community-feed", new ClanTown(), CommunityExamples.CardOfTheWeek, CommunityExamples.ToWatch, CommunityExamples.FilmAlone) with { AlsoLight = true },
        Feed("community-feed-member", new ClanTown(ClanTown.Own), CommunityExamples.FreePlace, CommunityExamples.FilmAlone, CommunityExamples.ToWatch) with
        {
            Then = static (stage, menu) =>
            {
                // This Then replaces the one that Feed has set, so the wait for pictures must be
                // repeated here before the click.
                Develop(stage);
                menu.FindAll<IconButton>().Single(static button => button.Icon == Material.Icons.MaterialIconKind.ShareVariant).Click();
            },
        },
        Feed("community-feed-wide", new ClanTown(), CommunityExamples.Result, CommunityExamples.ToWatch) with { Size = new(1440, 1920) },
        Feed("community-feed-odd", new ClanTown(), CommunityExamples.Empty, CommunityExamples.Lost, CommunityExamples.Empty with { ItemId = "2" }, CommunityExamples.ToWatch) with { AlsoLight = true },
        new("community-feed-failed", static () => Menu(new ClanTown(), new CommunityExamples.NewsDesk { SilentFrom = 0 })) { AlsoLight = true },
        new("community-feed-more", static () => Menu(new ClanTown(), new CommunityExamples.NewsDesk(Many(30)) { SilentFrom = 1 }))
        {
            // With SilentFrom at 1, page 0 arrives and any later page fails, so the end of the
            // list is where the failure can be seen.
            Then = static (_, menu) => menu.FindAll<RowList>().Single().SnapToBottom(),
        },
        new("community-hub", static () => Menu(new ClanTown(ClanTown.Own), new CommunityExamples.NewsDesk())) { AlsoLight = true },
        new("community-film", static () => new Column
        {
            Place = Place.Fill(40),
            Gap = 24,
            Children = [.. new[] { StreamView.StateType.ReadyToPlay, StreamView.StateType.Loading, StreamView.StateType.Paused, StreamView.StateType.Error }.Select(MakeScreen)],
        }) { Size = new(1080, 2400), AlsoLight = true, Then = static (stage, _) => Develop(stage) },
    ];

    private static Picture Feed(string name, ClanTown town, params CommunityItemData[] posts) =>
        new(name, () => Menu(town, new CommunityExamples.NewsDesk(posts))) { Then = static (stage, _) => Develop(stage) };

    /// <summary>
    /// Each copy gets its own ItemId, "0" to "29" for a count of 30, because copies made by with
    /// would otherwise all share the id of ToWatch.
    /// </summary>
    private static CommunityItemData[] Many(int count) => [.. Enumerable.Range(0, count).Select(static i => CommunityExamples.ToWatch with { ItemId = $"{i}" })];

    private static MainMenu Menu(ClanTown town, CommunityExamples.NewsDesk feed)
    {
        CurrencyDisplay header = new(new Purse(), new Signposts()) { Level = 14, HasNotifications = true, News = 3, Avatar = new Art(AvatarCatalog.Find(null, null, static _ => null), 88) };
        // CommunityPanel shows its feed only while CommunityL1 is on. The community-hub picture
        // keeps it on too, but its feed has no posts.
        ClanServices clanServices = ClanScreenExamples.Services(town) with { Switches = new ShopExample.Switches(FeatureSwitch.ClanV2, FeatureSwitch.CommunityL1) };
        // The panel is registered under the same key that Receive is given next, and is made only
        // when the menu calls this function.
        MainMenu menu = new(header) { Panels = { [MainMenuSubMenus.Community] = () => new CommunityPanel(CommunityExamples.Services(clanServices, feed)) } };
        menu.Receive(MainMenuSubMenus.Community);
        return menu;
    }

    private static StreamView MakeScreen(StreamView.StateType state)
    {
        CommunityServices services = CommunityExamples.Services(ClanScreenExamples.Services(new ClanTown()));
        StreamView screen = new(services.Images) { Press = static () => { } };
        // Show isn't awaited here: the screen is returned at once and gets its picture and state
        // later, which is why the film picture needs Develop.
        Background.Observe(Show());
        return screen;

        async Task Show()
        {
            // FindFile gives null only for an empty name, and Result names a picture, so the
            // address is there.
            await screen.ShowImage(services.FindFile(CommunityExamples.Result.ImageResource)!);
            screen.SetState(state, isFilm: true);
            if (state == StreamView.StateType.Loading)
                screen.SetProgress(0.456f);
        }
    }

    /// <summary>Waits for the posts' pictures, because other threads load them and the stage's clock doesn't wait for those.</summary>
    private static void Develop(Stage stage)
    {
        long start = Stopwatch.GetTimestamp();
        // Ends when no StreamView is left in the None state, or after ten seconds. Running out of
        // time raises no error; the scene then stays as it is.
        while (stage.Root.FindAll<StreamView>().Any(static screen => screen.StreamState == StreamView.StateType.None) && Stopwatch.GetElapsedTime(start) < _patience)
        {
            Thread.Sleep(1);
            // A step of zero gives the stage a turn without moving its clock on, so waiting longer
            // doesn't change the time in the scene.
            stage.Step(TimeSpan.Zero);
        }
    }
}
