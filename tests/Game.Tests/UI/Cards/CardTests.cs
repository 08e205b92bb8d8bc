/*
 * Checks what cards cost in memory and how they behave on a running stage. Most tests build a
 * scrolling grid with Collection, which replaces what was on the stage and runs it briefly, so
 * that the cache of images is filled before anything is measured.
 */
using System.Numerics;
using Zarn.UI.Cards;
using Zarn.UI.Football;

namespace Zarn.Game.Tests.UI.Cards;

public sealed class CardTests : IDisposable
{
    private const float Width = 312;

    private readonly ClientStage _client = new();

    /// <summary>
    /// xUnit makes a new instance for each test, so English is set again after the test that
    /// switches to German.
    /// </summary>
    public CardTests() => LocalizationDB.Init(LanguageID.English);

    public void Dispose() => _client.Dispose();

    [Fact]
    public void A_long_collection_takes_no_more_memory_than_a_short_one()
    {
        // Each name differs, so no two cards can share an image and the cache would grow if it
        // kept them all.
        ScrollView view = Collection(Enumerable.Range(0, 1500).Select(i => CardExamples.All[i % 5] with { LastName = $"Number {i}" }));
        for (int y = 0; y < 200_000; y += 1800)
        {
            view.Offset = new Vector2(0, y);
            _client.Run(0.02);
            // At most 80 MiB, and at least one byte, as an empty cache would prove nothing.
            Assert.InRange(ArtworkCache.Bytes, 1, 80 << 20);
        }

        view.Offset = Vector2.Zero;
        _client.Run(0.02);
        Assert.Equal("Number 0", view.Find<Card>()!.Face!.LastName);
    }

    [Fact]
    public void Equal_cards_share_an_image()
    {
        // A separate object with equal values: only a comparison by value lets it share the image.
        CardFace same = CardExamples.Thorne with { LastName = $"{CardExamples.Thorne.LastName}" };
        Collection([CardExamples.Thorne]);
        long one = ArtworkCache.Bytes;
        Collection([CardExamples.Thorne, same, same]);

        Assert.True(one > 0);
        Assert.Equal(one, ArtworkCache.Bytes);
    }

    [Fact]
    public void Points_below_a_card_have_their_room_in_a_row()
    {
        Card card = new(CardExamples.Thorne, 168);
        Row row = new() { Children = [card] };
        _client.Stage.Root.Children.Add(row);
        float alone = row.Measure(1000).Y;
        card.Points = TextData.Literal("24.6");
        Assert.True(row.Measure(1000).Y > alone + 40);
        card.Points = TextData.Empty;
        Assert.Equal(alone, row.Measure(1000).Y);
    }

    [Fact]
    public void A_card_that_scrolls_by_again_leaves_no_garbage()
    {
        ScrollView view = Collection(Enumerable.Range(0, 60).Select(i => CardExamples.All[i % 5] with { LastName = $"Number {i}" }));
        // The first pass fills the caches, and only the second is measured.
        Scroll();
        long before = GC.GetAllocatedBytesForCurrentThread();
        Scroll();
        // An average over the 100 frames of a pass, rounded down: 9,999 bytes in all would give 99
        // and still pass.
        long perFrame = (GC.GetAllocatedBytesForCurrentThread() - before) / 100;

        Assert.True(perFrame < 100, $"{perFrame} bytes a frame");

        void Scroll()
        {
            for (int i = 0; i < 100; i++)
            {
                view.Offset = new Vector2(0, 60 * i);
                _client.Stage.Step(TimeSpan.FromMilliseconds(20));
            }
        }
    }

    [Fact]
    public void A_card_turns_over_and_speaks_the_active_language()
    {
        Card card = Collection([CardExamples.Quintero]).Find<Card>()!;
        Artwork? front = card.Artwork;
        card.Turn();
        _client.Run(0.5);
        Assert.True(card.IsTurned);
        Artwork? back = card.Artwork;
        Assert.NotEqual(front, back);

        LocalizationDB.SetTextLanguage(LanguageID.German);
        // The card is told to redraw after the change of language; its back must then differ from
        // the English one.
        card.Redraw();
        _client.Run(0.1);
        Assert.NotEqual(back, card.Artwork);
    }

    private ScrollView Collection(IEnumerable<CardFace> faces)
    {
        // Three cards and two gaps are 3 * 312 + 2 * 32 = 1000 wide.
        Grid grid = new() { Columns = 3, Gap = 32, Place = Place.Top(), Children = [.. faces.Select(face => new Card(face, Width))] };
        ScrollView view = new() { Content = grid, Place = Place.Fill() };
        _client.Stage.Root.Children = [view];
        _client.Run(0.04);
        return view;
    }
}
