/*
 * Checks how ImageHelper fetches, stores and shares pictures, and how LimitedFolder makes room.
 * The HttpClient gets its answers from a ContentServer, which serves what is in Files and lists
 * the requests in Asked, so the number of fetches can be read there. NextRun stands for a restart:
 * the new helper has nothing in memory but finds the same data folder. Await keeps the client
 * stage running until a load is complete.
 */
using System.Numerics;
using SkiaSharp;
using Zarn.Connectivity;
using Zarn.Engine.Devices;
using Zarn.Engine.Pictures;
using Zarn.Storage;
using Zarn.UI.Pictures;

namespace Zarn.Game.Tests.UI;

public sealed class RemotePictureTests : IDisposable
{
    private static readonly Uri _address = new("http://league/media/stadium.png");

    private readonly ClientStage _client = new();
    private readonly ContentServer _server = new();
    private readonly HttpClient _http;
    private ImageHelper _images;

    public RemotePictureTests()
    {
        _http = new HttpClient(_server);
        _images = NextRun();
        // The server looks files up by the path of the address, here /media/stadium.png.
        _server.Files[_address.AbsolutePath] = TestPicture.Png(SKColors.Red);
    }

    public void Dispose()
    {
        _client.Dispose();
        _http.Dispose();
        _server.Dispose();
    }

    [Theory]
    [InlineData(null, 1)]
    [InlineData("gone", 2)]
    [InlineData("cut off", 2)]
    [InlineData("undescribed", 2)]
    public void A_picture_is_fetched_once_unless_the_device_has_lost_it(string? accident, int fetched)
    {
        Assert.Equal(SKColors.Red, TestPicture.ColorOf(Load("stadium.png")));
        string pixels = Path.Combine(Folders.Data, ".images", "stadium.png");
        // A stored picture consists of two files, the pixels and image_stadium.png. Without an
        // accident both are intact and the count stays at 1. Damage to either one costs a second
        // request.
        switch (accident)
        {
            case "gone": File.Delete(pixels); break;
            case "cut off": File.WriteAllBytes(pixels, new byte[5]); break;
            case "undescribed": File.WriteAllBytes(Path.Combine(Folders.Data, "image_stadium.png"), new byte[5]); break;
        }

        _images = NextRun();
        Assert.Equal(SKColors.Red, TestPicture.ColorOf(Load("stadium.png")));
        Assert.Equal(fetched, _server.Asked.Count);
        // One more run shows that the second fetch has repaired the stored copy, because the count
        // doesn't rise again.
        _images = NextRun();
        Assert.Equal(SKColors.Red, TestPicture.ColorOf(Load("stadium.png")));
        Assert.Equal(fetched, _server.Asked.Count);
    }

    [Fact]
    public void A_picture_is_shared_until_its_last_user_has_gone()
    {
        TaskCompletionSource opening = new();
        // The server holds its answer back until this task completes, so all three loads are
        // waiting at the same time.
        _server.Opening = opening.Task;
        using CancellationTokenSource left = new();
        Task<Sprite?> loading = _images.LoadImage(_address, "a"), same = _images.LoadImage(_address, "a"), unwanted = _images.LoadImage(_address, "a", stop: left.Token);
        // Leaving cancels one waiter and must not stop the download for the other two.
        left.Cancel();
        opening.SetResult();
        Sprite first = Await(loading)!, second = Await(same)!;

        Assert.True(unwanted.IsCanceled);
        first.Dispose();
        // A second Dispose of the same sprite must not count as another user leaving, or the
        // picture would vanish from under the second sprite.
        first.Dispose();
        Assert.Equal(SKColors.Red, TestPicture.ColorOf(second));
        Assert.Equal(SKColors.Empty, TestPicture.ColorOf(first));
        second.Dispose();
        // Nobody uses the picture any more, so it is loaded anew, but from the device: the server
        // has still been asked once.
        Assert.Equal(SKColors.Red, TestPicture.ColorOf(Load("a")));
        Assert.Single(_server.Asked);
    }

    [Fact]
    public void A_broken_picture_counts_as_missing_and_can_be_requested_again()
    {
        byte[] png = _server.Files[_address.AbsolutePath];
        // Half a PNG arrives but can't be decoded. After that the server has no file at all.
        // Neither failure may be remembered once the whole file is back.
        _server.Files[_address.AbsolutePath] = png[..(png.Length / 2)];
        Assert.Null(Load("a"));
        _server.Files.Clear();
        Assert.Null(Load("a"));
        _server.Files[_address.AbsolutePath] = png;
        Assert.Equal(SKColors.Red, TestPicture.ColorOf(Load("a")));
    }

    [Theory]
    [InlineData("../stadium.png")]
    [InlineData("..")]
    [InlineData("a/b")]
    [InlineData("")]
    public void A_name_that_leads_elsewhere_writes_nothing(string name)
    {
        string[] before = Directory.GetFileSystemEntries(Folders.Data, "*", SearchOption.AllDirectories);
        // The picture is still shown under such a name. It just isn't stored.
        Assert.NotNull(Load(name));
        Assert.Equal(before, Directory.GetFileSystemEntries(Folders.Data, "*", SearchOption.AllDirectories));
    }

    [Fact]
    public void A_compressed_picture_has_its_size_and_survives_the_next_run()
    {
        // A file of 1024 x 512 whose header says that its blocks are 4 by 4.
        byte[] header = [0x13, 0xAB, 0xA1, 0x5C, 4, 4, 1, 0, 4, 0, 0, 2, 0, 1, 0, 0];
        // The body has 128 x 64 blocks of 16 bytes. That is enough for 1024 x 512 with blocks of 8
        // by 8, not of 4 by 4 as in the header, and the size must come out right all the same.
        _server.Files[_address.AbsolutePath] = [.. header, .. new byte[128 * 64 * 16]];
        // The helper is replaced after each pass, so the second pass has to read the stored file.
        for (int run = 0; run < 2; run++, _images = NextRun())
            Assert.Equal(new Vector2(1024, 512), Await(_images.LoadBinaryImage(_address, "a"))!.Size);
        Assert.Single(_server.Asked);
        // Ten bytes are less than a whole header. The new name keeps the stored picture from
        // answering.
        _server.Files[_address.AbsolutePath] = header[..10];
        Assert.Null(Await(_images.LoadBinaryImage(_address, "b")));
    }

    [Fact]
    public void A_full_folder_lets_go_of_what_was_unused_longest()
    {
        LimitedFolder folder = new("films", limit: 100);
        Directory.CreateDirectory(Path.Combine(Folders.Data, "films"));
        foreach ((string name, int age) in new[] { ("old", 3), ("older", 4), ("new", 1) })
        {
            File.WriteAllBytes(folder.PathOf(name), new byte[40]);
            File.SetLastWriteTimeUtc(folder.PathOf(name), DateTime.UtcNow.AddHours(-age));
        }
        // Finding a file counts as using it, so "old" is now the one that was unused longest,
        // although "older" was written before it.
        Assert.NotNull(folder.Find("older"));

        // Three files of 40 bytes make 120, which is over the limit of 100. Without "old" there
        // are 80.
        Assert.Equal(["old"], folder.MakeRoom("new"));

        Assert.Null(folder.Find("old"));
        File.WriteAllBytes(folder.PathOf("huge"), new byte[400]);
        // The file that room is made for stays even if it exceeds the limit alone, with 400 of 100
        // bytes. The other two go.
        Assert.Equal(["new", "older"], folder.MakeRoom("huge").Order());
        Assert.NotNull(folder.Find("huge"));
    }

    private ImageHelper NextRun() => new(new FileDownloads(_http), new PersistentStorageManager(new StorageSettings { PassPhrase = "a", Salt = "salt1234" }));

    private Sprite? Load(string name) => Await(_images.LoadImage(_address, name));

    private Sprite? Await(Task<Sprite?> loading)
    {
        // Result would block this thread if it were read before the load is complete.
        _client.RunUntil(() => loading.IsCompleted);
        return loading.Result;
    }
}
