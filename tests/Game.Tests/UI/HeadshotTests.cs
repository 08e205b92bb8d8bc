/*
 * Tests how headshots and cards get their photos, with requests that the tests answer themselves.
 * The constructor replaces the file search of RemoteSprites by one that keeps an open task for
 * each name. Arrive writes a picture of one colour to a temporary folder and completes the task
 * with its path. The tests then look at single pixels to tell which photo is shown.
 */
using System.Numerics;
using SkiaSharp;
using Zarn.UI.Cards;
using Zarn.UI.Football;
using Zarn.UI.Pictures;

namespace Zarn.Game.Tests.UI;

public sealed class HeadshotTests : IDisposable
{
    private static readonly Guid _quintero = Guid.NewGuid(), _holloway = Guid.NewGuid();
    private static readonly SKColor _red = SKColors.Red, _blue = SKColors.Blue;

    private readonly Player _player = new();
    private readonly string _folder = Directory.CreateTempSubdirectory("zarn-photos-").FullName;
    private readonly Dictionary<string, TaskCompletionSource<string?>> _asked = [];
    private readonly Headshot _row;
    private readonly Kit _kit = new(TeamExamples.Kites);

    public HeadshotTests()
    {
        // A repeated request for a name replaces its entry, so a test can recognise one by
        // comparing the sources.
        RemoteSprites.FindFile = name => (_asked[name] = new TaskCompletionSource<string?>()).Task;
        _row = _player.Show(new Headshot(200));
    }

    public void Dispose()
    {
        _player.Dispose();
        TestFolder.Delete(_folder);
    }

    [Fact]
    public void A_row_that_is_used_again_never_shows_a_photo_that_comes_late()
    {
        _row.Show(_quintero, _kit, "12");
        Assert.NotEqual(_red, Shown());
        _row.Show(_holloway, _kit, "7");
        // The row shows somebody else by now, so this photo may be kept for later but must not
        // appear.
        Arrive(_quintero, _red);
        Assert.NotEqual(_red, Shown());
        Arrive(_holloway, _blue);
        Assert.Equal(_blue, Shown());

        // Both photos are loaded now, so they appear without another request.
        _asked.Clear();
        _row.Show(_quintero, _kit, "12");
        Assert.Equal(_red, Shown());
        Assert.Empty(_asked);
    }

    [Fact]
    public void Requests_for_the_same_headshot_share_one_load_and_a_failed_one_is_repeated_later()
    {
        Headshot other = _player.Show(new Headshot(200) { Position = new(300, 0) });
        _row.Show(_quintero, _kit, "12");
        TaskCompletionSource<string?> first = _asked[File(_quintero)];
        other.Show(_quintero, _kit, "12");
        Assert.Same(first, _asked[File(_quintero)]);
        // A null path means that no photo was found.
        first.SetResult(null);
        _player.Wait(1);

        _row.Show(_quintero, _kit, "12");
        Assert.Same(first, _asked[File(_quintero)]);
        // One second after the failure there was no new request, but after 31 more there must be
        // one. Otherwise Arrive would complete the old source a second time, which throws.
        _player.Wait(31);
        _row.Show(_quintero, _kit, "12");
        Arrive(_quintero, _red);
        Assert.Equal(_red, Shown());
    }

    [Fact]
    public void Cards_show_the_photo_as_soon_as_it_is_here_and_the_drawing_when_it_is_gone()
    {
        CardFace face = CardExamples.Holloway with { Photo = $"{_holloway}" };
        Card[] cards = [_player.Show(new Card(face, 400) { Position = new(300, 0) }), _player.Show(new Card(face, 400) { Position = new(300, 600) })];
        Assert.DoesNotContain(cards, IsRed);
        string path = Path.Combine(_folder, File(_holloway));
        System.IO.File.WriteAllBytes(path, TestPicture.Png(_red));
        // Completes only one source, so both cards turn red only if they share its load.
        _asked[File(_holloway)].SetResult(path);
        _player.Wait(0.1);
        Assert.All(cards, card => Assert.True(IsRed(card)));

        System.IO.File.Delete(path);
        // With the file gone, the new width makes the card get its picture again, and it has to
        // fall back to the drawn athlete.
        cards[0].Width = 500;
        _player.Wait(0.1);
        Assert.False(IsRed(cards[0]));
    }

    /// <summary>
    /// Hides the class of the same name in System.IO, which is why that is written out in full
    /// here.
    /// </summary>
    private static string File(Guid id) => $"{id}.png";

    private void Arrive(Guid id, SKColor color)
    {
        // The file must be complete before the task is, because loading may begin at once.
        string path = Path.Combine(_folder, File(id));
        System.IO.File.WriteAllBytes(path, TestPicture.Png(color));
        _asked[File(id)].SetResult(path);
        _player.WaitUntil(() => RemoteSprites.Find($"{id}") is not null);
        // The photo appears with the next frame.
        _player.Wait(0.1);
    }

    private SKColor Shown() => ColorAt(_row.CanvasArea.Centre);

    /// <summary>Whether a card shows a red photo, by a point beside the head, where a drawn athlete has no red.</summary>
    private bool IsRed(Card card) => ColorAt(new Vector2(card.CanvasArea.Left, card.CanvasArea.Top) + 0.15f * new Vector2(card.Width)) is var color && color.Red > 100 + color.Green + color.Blue;

    private SKColor ColorAt(Vector2 place)
    {
        using SKBitmap picture = _player.Look();
        // The place is in units of the canvas, while the picture is in pixels, so it has to be
        // converted first.
        Vector2 pixel = _player.Stage.ToPixels(place);
        return picture.GetPixel((int)pixel.X, (int)pixel.Y);
    }
}
