/*
 * Scrolls through a grid of cards and a registration list and prints their frame times; it only
 * reports, so Measure returns 0 whatever they are. Run gives each list its own window and stage
 * and takes it from the top three times: a cold pass for the times, a warm one for the allocated
 * bytes, and one in SamePictures. Scroll does the first two. The grid makes rows on request and
 * fills them by index, while the registration list builds its 600 rows at once.
 */
using System.Diagnostics;
using System.Numerics;
using Zarn.Engine.Windows;
using Zarn.UI.Cards;
using Zarn.UI.Football;

namespace Zarn.Bench;

/// <summary>Scrolls long lists, and compares the frames with the time that Skia alone needs to draw the same pictures.</summary>
internal static class Scrolling
{
    private const int Frames = 600, Cards = 1000, Rows = 600, CardsInRow = 3;
    private const float Step = 47;
    /// <summary>
    /// Two kits for each of 32 teams, the one with road false first, so kit 61 is team 30 on the
    /// road. The colour grows by a fixed step from team to team, and the sum still fits in 24 bits
    /// for team 31.
    /// </summary>
    private static readonly Kit[] _kits =
    [
        .. from team in Enumerable.Range(0, 32)
           let jersey = Color.Rgb((uint)(0x104080 + team * 0x061309))
           let look = TeamExamples.Kites with { Index = team, Home = jersey, Away = jersey.Mix(Color.White, 0.75f) }
           from road in new[] { false, true }
           select new Kit(look, road),
    ];

    private static readonly TimeSpan _frame = TimeSpan.FromSeconds(1 / 60.0);

    public static int Measure()
    {
        LocalizationDB.Init(LanguageID.English);
        CardFace[] faces = Faces();
        Run("Collection of 1,000 cards", () => Collection(faces));
        Run("Registration list of 600 rows", () => Registration(faces));
        return 0;
    }

    public static CardFace[] Faces() => [.. Enumerable.Range(0, Cards).Select(Face)];

    private static void Run(string name, Func<ScrollView> build)
    {
        using MemoryWindow window = new(1080, 1920);
        using Stage stage = new(window, new ManualTime()) { Background = Palette.BackGround };
        ScrollView view = build();
        stage.Root.Children.Add(view);
        stage.Step(_frame);
        double[] cold = new double[Frames], warm = new double[Frames];
        Scroll(stage, view, cold);

        // The array for the times exists already, so the difference holds what the pass itself
        // allocates on this thread.
        long bytes = GC.GetAllocatedBytesForCurrentThread();
        Scroll(stage, view, warm);
        bytes = GC.GetAllocatedBytesForCurrentThread() - bytes;

        view.Offset = Vector2.Zero;
        SamePictures.Compare(name, window, stage, _ => view.Offset += new Vector2(0, Step));
        Array.Sort(cold);
        Console.WriteLine($"  the first time through {cold[Frames / 2]:0.00} ms, slowest in a hundred {cold[Frames * 99 / 100]:0.00} ms; then {bytes / Frames} bytes a frame");
    }

    private static void Scroll(Stage stage, ScrollView view, double[] times)
    {
        view.Offset = Vector2.Zero;
        for (int i = 0; i < times.Length; i++)
        {
            view.Offset += new Vector2(0, Step);
            // The offset has changed before the clock starts, so the frame alone is timed.
            long start = Stopwatch.GetTimestamp();
            stage.Step(_frame);
            times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
    }

    public static RowList Collection(CardFace[] faces)
    {
        // Margins and gaps leave 1080 - 80 - 64 = 936, so a card is 312 wide. HeightOf adds the
        // gap to the card's height, 436.8 + 32, because the rows have no other space between them
        // here.
        const float gap = 32, margin = 40, width = (1080 - 2 * margin - 2 * gap) / CardsInRow;
        return new RowList
        {
            Place = Place.Fill(),
            HeightOf = static (_, _) => width * 1.4f + gap,
            Make = static _ => new Row
            {
                Padding = new Insets(margin, 0),
                Gap = gap,
                Children = [.. Enumerable.Range(0, CardsInRow).Select(_ => new Card { Place = Place.At(0, 0, width) })],
            },
            Fill = (row, index) =>
            {
                // Places past the last card get null, which also clears what the row may have
                // shown before. With 1,000 cards Count is 1002 / 3 = 334, and row 333 shows card
                // 999 and two empty places.
                for (int i = 0; i < CardsInRow; i++)
                    ((Card)row.Children[i]).Face = index * CardsInRow + i < faces.Length ? faces[index * CardsInRow + i] : null;
            },
            Count = (faces.Length + CardsInRow - 1) / CardsInRow,
        };
    }

    private static ScrollView Registration(CardFace[] faces) => new()
    {
        Place = Place.Fill(),
        Content = new Column
        {
            Children =
            [
                .. faces.Take(Rows).Select(face => new ListRow(TextData.Literal($"{face.FirstName[0]}. {face.LastName}"), face.PositionName)
                {
                    Picture = new Card(face, 96),
                    Right = [new LocalizedText(TextData.Value((long)(face.Salary ?? 0)), TextStyle.Head)],
                }),
            ],
        },
    };

    /// <summary>
    /// Everything follows from the index, so each run draws the same cards: 27 is Hollowaybb with
    /// kit 27 * 7 % 64 = 61. As 7 and 64 have no common divisor, 64 cards in a row wear 64
    /// different kits.
    /// </summary>
    private static CardFace Face(int index) => new()
    {
        Kind = (CardKind)(index % Enum.GetValues<CardKind>().Length),
        FirstName = "Dante",
        LastName = $"Holloway{(char)('a' + index % 26)}{(char)('a' + index / 26 % 26)}",
        Number = $"{index % 100}",
        Kit = _kits[index * 7 % _kits.Length],
        Position = Texts.Position_Short_QB,
        PositionName = Texts.Generic_Card_Position_QB,
        BonusText = Texts.Card_PointsFrom_PassingTouchdown,
        Bonus = 8,
        Level = 1 + index % 3,
        Salary = 2800 + index * 7,
    };
}
