/*
 * Checks when films are fetched, played and stopped as their screens are pressed and scrolled. The
 * constructor puts two screens at the top of a long list, with one ScrollVideoPlayer for both, and
 * lets all downloads go to a ContentServer in memory. Tests put films into the server's Files,
 * press a screen and wait for its state, then scroll by setting the list's Offset. The server's
 * Asked shows how often a film was really fetched, and its Opening holds answers back so that
 * something can happen during a download.
 */
using System.Numerics;
using Zarn.Clans;
using Zarn.Clans.Screens;
using Zarn.Community;
using Zarn.Community.Feed;
using Zarn.Community.Films;
using Zarn.Community.Posts;
using Zarn.Connectivity;
using Zarn.Engine.Layout;
using Zarn.Game.Tests.Playthroughs;
using Zarn.Game.Tests.UI;
using Zarn.Storage;
using Zarn.UI.Pictures;

namespace Zarn.Game.Tests.Community;

/// <summary>Films in a list, from a server that can be slow or fail.</summary>
public sealed class FilmTests : IDisposable
{
    /// <summary>
    /// Both addresses end in the same file name, so a store that went by the name alone would mix
    /// the films up.
    /// </summary>
    private static readonly Uri _address = new("http://league/one/film.mp4"), _other = new("http://league/other/film.mp4");

    private readonly Player _player = new();
    private readonly ContentServer _server = new();
    private readonly HttpClient _http;
    private readonly ScrollVideoPlayer _films;
    private readonly ImageHelper _images;
    private readonly StreamView _screen, _otherScreen;
    private readonly ScrollView _list;

    public FilmTests()
    {
        _http = new HttpClient(_server);
        FileDownloads downloads = new(_http);
        _images = new ImageHelper(downloads, new PersistentStorageManager(new StorageSettings { PassPhrase = "a", Salt = "salt1234" }));
        (_screen, _otherScreen) = (new StreamView(_images), new StreamView(_images));
        // The tall empty element gives the list room to scroll the screens out of sight.
        _list = _player.Show(new ScrollView { Place = Place.Fill(), Content = new Column { Place = Place.Top(), Children = [_screen, _otherScreen, new Element { Height = 4000 }] } });
        _films = _list.Add(new ScrollVideoPlayer(_list, new VideoHelper(downloads)));
        // No post sets these screens up, so they are made ready by hand.
        _screen.SetState(StreamView.StateType.ReadyToPlay);
        _otherScreen.SetState(StreamView.StateType.ReadyToPlay);
    }

    public void Dispose()
    {
        // The player goes first, as what it shows uses the client and the server.
        _player.Dispose();
        _http.Dispose();
        _server.Dispose();
    }

    /// <summary>
    /// Without content the server answers 404; with the text the download succeeds, but what
    /// arrives can't be played. Both must end in the same state.
    /// </summary>
    [Theory]
    [InlineData(null)]
    [InlineData("no film at all")]
    public void A_film_that_fails_says_so_and_a_press_fetches_it_anew(string? content)
    {
        if (content is not null)
            _server.Files[_address.AbsolutePath] = System.Text.Encoding.UTF8.GetBytes(content);
        Press(_screen, _address, StreamView.StateType.Error);
        // Scrolling away and back must not turn the error into ReadyToPlay, as it does with a film
        // that was playing.
        _list.Offset = new Vector2(0, 3000);
        _list.Offset = Vector2.Zero;
        Assert.Equal(StreamView.StateType.Error, _screen.StreamState);

        _server.Files[_address.AbsolutePath] = ReadyStudio.Film;
        Press(_screen, _address, StreamView.StateType.Playing);
        // One request for each call of Press: the failed result isn't used again, and the second
        // tap within Press adds none.
        Assert.Equal(2, _server.Asked.Count);
    }

    [Fact]
    public void Only_one_film_plays_at_a_time_and_none_out_of_sight()
    {
        (_server.Files[_address.AbsolutePath], _server.Files[_other.AbsolutePath]) = (ReadyStudio.Film, ReadyStudio.Film);
        Press(_screen, _address, StreamView.StateType.Playing);
        Press(_otherScreen, _other, StreamView.StateType.Playing);
        Assert.Equal(StreamView.StateType.ReadyToPlay, _screen.StreamState);
        // The two films have the same file name, but different addresses, so both are loaded.
        Assert.Equal(2, _server.Asked.Count);

        // The second screen is still far enough in view at 800, but no longer at 900.
        _list.Offset = new Vector2(0, 800);
        Assert.Equal(StreamView.StateType.Playing, _otherScreen.StreamState);
        _list.Offset = new Vector2(0, 900);
        Assert.Equal((StreamView.StateType.ReadyToPlay, false), (_otherScreen.StreamState, _otherScreen.Film.IsPlaying));

        Press(_screen, _address, StreamView.StateType.Playing);
        // The first film was stopped, not thrown away, so it plays again without a request.
        Assert.Equal(2, _server.Asked.Count);
    }

    [Fact]
    public void In_a_list_that_scrolls_sideways_a_film_ends_at_its_side()
    {
        _server.Files[_address.AbsolutePath] = ReadyStudio.Film;
        StreamView screen = new(_images) { Width = 400 };
        ScrollView list = _player.Show(new ScrollView { Place = Place.Fill(), Sideways = true, UpAndDown = false, Content = new Row { Children = [screen, new Element { Width = 4000, Height = 10 }] } });
        ScrollVideoPlayer films = list.Add(new ScrollVideoPlayer(list, new VideoHelper(new FileDownloads(_http))));
        screen.SetState(StreamView.StateType.ReadyToPlay);
        // Press would tap the player of the other list, so this one is tapped directly.
        films.OnVideoTap(screen, _address);
        _player.WaitUntil(() => screen.StreamState == StreamView.StateType.Playing);
        // At 150, 250 of the screen's 400 units are still in view and the film plays on. At 250
        // only 150 are left and it stops, so it ends before the screen has gone completely.
        list.Offset = new Vector2(150, 0);
        Assert.Equal(StreamView.StateType.Playing, screen.StreamState);
        list.Offset = new Vector2(250, 0);
        Assert.Equal(StreamView.StateType.ReadyToPlay, screen.StreamState);
    }

    [Fact]
    public void Deleting_the_films_ends_the_download_of_the_next_one()
    {
        // Continuations run elsewhere, so that SetResult doesn't carry on the download inside the
        // test's own call.
        TaskCompletionSource opening = new(TaskCreationOptions.RunContinuationsAsynchronously);
        (_server.Files[_address.AbsolutePath], _server.Opening) = (ReadyStudio.Film, opening.Task);
        VideoHelper films = new(new FileDownloads(_http));
        List<string?> paths = [];
        // The fetch isn't awaited: it hangs at the server's Opening until the films are deleted.
        Background.Observe(Fetch());
        films.DeleteLocalVideos();
        // Opening is still incomplete here, so only the deletion can have ended this fetch.
        _player.WaitUntil(() => paths.Count == 1);
        opening.SetResult();
        Background.Observe(Fetch());
        _player.WaitUntil(() => paths.Count == 2);
        // File.Exists is false for null too, so the first fetch may give no path at all. The
        // second shows that a deletion doesn't hinder later downloads.
        Assert.Equal([false, true], paths.Select(File.Exists));

        // A path is added only when the download returns, so the number of paths tells how many
        // fetches have ended.
        async Task Fetch() => paths.Add(await films.DownloadVideoAsync(_address, onProgress: null, CancellationToken.None));
    }

    [Fact]
    public void A_film_without_a_picture_plays()
    {
        _player.Provokes = "gone.jpg";
        _server.Files[_address.AbsolutePath] = ReadyStudio.Film;
        // Addresses are taken as they stand, and an empty one means that there is no file.
        CommunityServices services = CommunityExamples.Services(ClanScreenExamples.Services(new ClanTown())) with { FindFile = static file => file.Length > 0 ? new Uri(file) : null };
        CommunityItem post = _player.Show(new CommunityItem(DataType.MediaOnly, services, _films, static _ => { }));
        post.Setup(new CommunityItemData { ImageResource = "http://league/gone.jpg", VideoResource = _address.AbsoluteUri });
        StreamView screen = post.Find<StreamView>()!;
        // The screen must become ready although its picture can't be had; only then does a click
        // start the film.
        _player.WaitUntil(() => screen.StreamState == StreamView.StateType.ReadyToPlay);
        screen.Click();
        _player.WaitUntil(() => screen.StreamState == StreamView.StateType.Playing);
    }

    /// <summary>
    /// Taps a screen twice during one download, then waits for the given state. The server is held
    /// back before the first tap, or the film could arrive before the second. A film that is
    /// already there needs no request, so holding the server back doesn't matter then.
    /// </summary>
    private void Press(StreamView screen, Uri film, StreamView.StateType until)
    {
        TaskCompletionSource opening = new(TaskCreationOptions.RunContinuationsAsynchronously);
        _server.Opening = opening.Task;
        _films.OnVideoTap(screen, film);
        // A second press while the film is being loaded does nothing.
        _films.OnVideoTap(screen, film);
        opening.SetResult();
        _player.WaitUntil(() => screen.StreamState == until);
    }
}
