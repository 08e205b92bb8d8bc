using SkiaSharp;

namespace Zarn.UI.Football;

/// <summary>A button to choose a team: its emblem, name and city on its colour. In a high field they are larger.</summary>
public sealed class TeamField : ButtonBase
{
    private const float FieldWidth = 244, FieldHeight = 180, Radius = 8, Side = 4, EmblemAt = 20, EmblemSize = 68, NameAt = 101, NameSize = 42, CityAt = 143;

    /// <summary>The measures of a high field, used if it is wide enough too.</summary>
    private const float Larger = 1.6f, LargeCitySize = 35, RoomForLarge = 352;

    private readonly TeamLook _team;
    private readonly Fade _light = new(Color.White.Fade(0.14f));
    private readonly Art _emblem;
    private readonly Label _name, _city;

    /// <summary>The field is 244 wide and 180 high unless its place says otherwise.</summary>
    public TeamField(TeamLook team, string city)
    {
        _team = team;
        Place = Place.At(0, 0, FieldWidth, FieldHeight);
        _emblem = new Art { Artwork = new EmblemDrawing(team.Emblem, team.HomeText) };
        _name = new Label(team.Name, TextStyle.Number, team.HomeText) { Align = Align.Centre };
        _city = new Label(city, TextStyle.Small, team.HomeText) { Align = Align.Centre };
        Children = [_light, _emblem, _name, _city];
        Mask = Mask.Rounded(Radius);
    }

    protected override Outline Outline => new(new Area(0, 0, Width, Height), Radius);

    protected override bool FadesWhenOff => true;

    protected override void OnResized()
    {
        base.OnResized();
        bool isHigh = Height > FieldHeight;
        float room = isHigh ? Math.Min(1, Width / RoomForLarge) : 1, scale = isHigh ? Larger * room : 1, top = (Height - scale * FieldHeight) / 2;
        _name.Style = TextStyle.Number with { Size = scale * NameSize };
        _city.Style = isHigh ? TextStyle.Small with { Size = room * LargeCitySize } : TextStyle.Small;
        _light.Place = Place.Top(height: top + scale * NameAt);
        _emblem.Place = Place.TopCentre(top + scale * EmblemAt, scale * EmblemSize);
        _name.Place = Place.Top(top + scale * NameAt, margin: Side);
        // The city's middle stays at the same height, whatever the text's size. It keeps one line also where letters can't be smaller.
        _city.Place = Place.Top(top + scale * CityAt + (scale * TextStyle.Small.CapitalHeight - _city.Style.CapitalHeight) / 2, _city.Style.CapitalHeight, Side);
    }

    protected override void DrawGround(SKCanvas canvas) => canvas.DrawRect(0, 0, Width, Height, Brush.Fill(_team.Home));
}
