using System.Numerics;
using SkiaSharp;
using Zarn.UI.Football;

namespace Zarn.UI.Lineups;

/// <summary>
/// An event in a list: its teams or name, the time, the player's line-up and the rewards to claim. The whole panel is one button, unless the
/// cards can be pressed themselves.
/// </summary>
public class EventPanel : ButtonBase
{
    private const float BandHeight = 152, FootHeight = 112, Side = 32, TextGap = 20, BelowLineup = 30, ClaimHeight = 136;

    private readonly Element _band = new() { Place = Place.Top(height: BandHeight) };
    private readonly LocalizedText _title = new(TextStyle.Lead);

    /// <summary>Keeps one line also in a small window, because the cards stand below it.</summary>
    private readonly LocalizedText _detail = new(TextStyle.Small, Palette.TextDiamond3) { Height = TextStyle.Small.CapitalHeight };

    private readonly Row _right = new() { Gap = 26 };
    private readonly LineupRow _lineup = new();
    private readonly Column _lineupPlace;
    private readonly Row _claim = new() { Place = Place.Fill(Side, 0, Side, 0), Gap = 24 };
    private readonly Box _claimGround;
    private readonly Column _content;

    public EventPanel()
    {
        Column texts = new() { Grow = 1, Gap = TextGap, Children = [_title, _detail] };
        _lineupPlace = new Column { Padding = new Insets(Side, 0, Side, BelowLineup), Active = false, Children = [_lineup] };
        _claimGround = new Box(Palette.Default_2) { Place = Place.Top(height: ClaimHeight), Active = false, Children = [_claim] };
        _content = new Column
        {
            Place = Place.Top(),
            Children =
            [
                _band,
                new Row { Height = FootHeight, Padding = new Insets(Side, 0), Gap = 24, Children = [texts, _right] },
                _lineupPlace,
                _claimGround,
            ],
        };
        Place = Place.Top();
        Mask = Mask.Rounded(Panel.Radius);
        Children = [_content];
    }

    public TextData Title { get => _title.TextData; set => _title.TextData = value; }

    /// <summary>The time of the event.</summary>
    public TextData Detail
    {
        get => _detail.TextData;
        set
        {
            _detail.TextData = value;
            _detail.Active = !value.IsNullOrEmpty;
        }
    }

    /// <summary>The top: a <see cref="GameBand"/>, or a <see cref="NameBand"/> for an event of several games.</summary>
    public Element Band { set => _band.Children = [value]; }

    /// <summary>Stands on the right of the name: a countdown, a rank, a medal, the button that leads on.</summary>
    public ElementList Right { set => _right.Children = value; }

    /// <summary>The rewards and the button that claims them, at the bottom. Hidden if empty.</summary>
    public ElementList Claim
    {
        set
        {
            _claim.Children = value;
            _claimGround.Active = value.Count > 0;
        }
    }

    /// <summary>Called with the index of the pressed card. Set it before the line-up.</summary>
    public Action<int>? CardPressed { set => _lineup.PlacePressed = value; }

    /// <summary>The player's line-up; hidden if empty.</summary>
    public IReadOnlyList<LineupCard> Lineup
    {
        set
        {
            _lineupPlace.Active = value.Count > 0;
            _lineup.Show(value);
        }
    }

    protected override bool IsPicture => true;

    protected internal override bool IsThing => true;

    protected override Outline Outline => new(new Area(0, 0, Width, Height), Panel.Radius);

    protected override Vector2 MeasureContent(float width) => new(width, _content.Measure(width).Y);

    protected override void DrawGround(SKCanvas canvas) => canvas.DrawRect(0, 0, Width, Height, Brush.Fill(Palette.Default_1));
}
