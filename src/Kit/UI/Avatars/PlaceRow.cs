using System.Numerics;
using Material.Icons;
using Zarn.UI.Pennants;

namespace Zarn.UI.Avatars;

/// <summary>A manager in a ranking: the rank, the name and the points. A list may reuse the row for another manager.</summary>
public sealed class PlaceRow : Element
{
    /// <summary>The height of a row in the list of a club's members.</summary>
    public const float UsualHeight = 120;

    private const float PictureGap = 28, TickSide = 64, TickRadius = 16, TickIcon = 44, LeftIcon = 36, LeftGap = 16;
    private const float PennantHeight = 42, PennantRight = -14, PennantBelow = 6;

    private static readonly ColorSetting[] _medals = [Palette.Gold, Palette.Silver, Palette.Bronze];

    private readonly bool _hasPodium;
    private readonly LocalizedText _rank;
    private readonly LocalizedText _points = new(TextStyle.Head);
    private readonly AvatarArt _avatar = new(UsualHeight) { Place = Place.Fill() };
    private readonly Element _pennant = new() { Place = new Place(Vector2.One, Vector2.One, Vector2.One, new(-PennantRight, PennantBelow), new(Place.Auto)) };
    private readonly ListRow _row;
    private readonly Box _tick = new(Palette.Light, TickRadius)
    {
        Place = Place.At(0, 0, TickSide, TickSide),
        Active = false,
        Children = [new Icon(MaterialIconKind.CheckBold, Palette.OnLight) { Place = Place.Centre(TickIcon, TickIcon) }],
    };
    private readonly Row _left = new()
    {
        Gap = LeftGap,
        Active = false,
        Children = [new Icon(MaterialIconKind.Logout, Palette.TextDiamond3, LeftIcon), new LocalizedText(Texts.Club_AlreadyLeft, TextStyle.Small, Palette.TextDiamond2)],
    };
    private bool _isOwn;

    /// <param name="hasPodium">Whether the first three ranks have the colours of medals.</param>
    public PlaceRow(bool hasPodium = false)
    {
        _hasPodium = hasPodium;
        (float rank, float picture) = hasPodium ? (108, 88) : (44, 80);
        _rank = new LocalizedText(hasPodium ? TextStyle.Head : TextStyle.Number, Palette.TextDiamond3) { Width = rank };
        _row = new ListRow(TextData.Empty)
        {
            Place = Place.Fill(),
            // It may be ticked, and the next press takes the tick away.
            IsSwitch = true,
            Picture = new Row
            {
                Gap = PictureGap,
                Children = [_rank, new Element { Place = Place.At(0, 0, picture, picture), Children = [new AvatarFrame(picture, _avatar), _pennant] }],
            },
            Right = [_points, _tick, _left],
        };
        Place = Place.Top(height: UsualHeight);
        Children = [_row];
    }

    /// <summary>Called when the row is pressed. Without it the row can't be.</summary>
    public Action? Press { init => _row.Pressed += value; }

    /// <summary>Whether an arrow shows that a press opens a page.</summary>
    public bool LeadsOn { init => _row.LeadsOn = value; }

    /// <summary>The rank, from 1.</summary>
    public int Rank
    {
        set
        {
            bool isOnPodium = _hasPodium && value <= _medals.Length;
            _rank.TextData = NumberLocalizationHelper.FormatNumber(value);
            _rank.Color = isOnPodium ? _medals[Math.Max(value, 1) - 1] : Palette.TextDiamond3;
            if (_hasPodium)
                _rank.Style = _points.Style = isOnPodium ? TextStyle.Title : TextStyle.Head;
        }
    }

    /// <summary>The manager's picture.</summary>
    public AvatarLook Avatar { set => _avatar.Show(value); }

    /// <summary>The club's pennant on the picture of a fellow member; null for others.</summary>
    public PennantLook? Pennant { set => _pennant.Children = value is null ? null : [new Pennant(value, PennantHeight)]; }

    /// <summary>The manager's name.</summary>
    public TextData Title { get => _row.Title; set => _row.Title = value; }

    /// <summary>The second line, such as the level.</summary>
    public TextData Detail { set => _row.Detail = value; }

    /// <summary>Stands after the name, such as a captain's mark; null for none.</summary>
    public Element? Mark { set => _row.Mark = value; }

    /// <summary>The manager's points.</summary>
    public TextData Points { set => _points.TextData = value; }

    /// <summary>Whether the row shows the player.</summary>
    public bool IsOwn
    {
        set
        {
            _isOwn = value;
            ShowState();
        }
    }

    /// <summary>Whether the player has ticked the row. The tick takes the place of the points.</summary>
    public bool IsTicked
    {
        get;
        set
        {
            field = value;
            ShowState();
        }
    }

    /// <summary>Whether the manager has left the club meanwhile. A note takes the place of the points.</summary>
    public bool HasLeft
    {
        get;
        set
        {
            field = value;
            ShowState();
        }
    }

    private void ShowState()
    {
        _row.IsOwn = !HasLeft && (IsTicked || _isOwn);
        _row.IsFaint = HasLeft;
        _left.Active = HasLeft;
        _tick.Active = IsTicked && !HasLeft;
        _points.Active = !IsTicked && !HasLeft;
    }
}
