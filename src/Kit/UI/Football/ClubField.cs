/*
 * A button that shows a club on its home colour, with everything on it in the club's home text
 * colour. The constructor builds the children once from the club and the city; only the ground and
 * the outline are worked out from the present size.
 */
using SkiaSharp;

namespace Zarn.UI.Football;

/// <summary>A club to choose: its emblem, name and city on its colour.</summary>
public sealed class ClubField : ButtonBase
{
    private const float FieldWidth = 244, FieldHeight = 180, Radius = 8, NameAt = 101;

    private readonly ClubLook _club;

    /// <summary>244 wide and 180 high unless its place says otherwise.</summary>
    public ClubField(ClubLook club, string city)
    {
        _club = club;
        Place = Place.At(0, 0, FieldWidth, FieldHeight);
        // The heights are fixed and fit together: the emblem spans 20 to 88, the pale fade ends at
        // 101 where the name begins, and the city follows at 143.
        Children =
        [
            new Fade(Color.White.Fade(0.14f)) { Place = Place.Top(height: NameAt) },
            new Art(new EmblemDrawing(club.Emblem, club.HomeText), 68) { Place = Place.TopCentre(20, 68) },
            new Label(club.Name, TextStyle.Number with { Size = 42 }, club.HomeText) { Place = Place.Top(NameAt, margin: 12), Align = Align.Centre },
            new Label(city, TextStyle.Small, club.HomeText) { Place = Place.Top(143, margin: 12), Align = Align.Centre },
        ];
        Mask = Mask.Rounded(Radius);
    }

    protected override Outline Outline => new(new Area(0, 0, Width, Height), Radius);

    protected override bool FadesWhenOff => true;

    protected override void DrawGround(SKCanvas canvas) => canvas.DrawRect(0, 0, Width, Height, Brush.Fill(_club.Home));
}
