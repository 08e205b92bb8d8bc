using System.Numerics;
using Material.Icons;
using Zarn.Engine.Input;
using Zarn.Engine.Motion;
using Zarn.UI.Cards;
using Zarn.UI.Overlays;
using Zarn.UI.Sounds;

namespace Zarn.UI.Packs;

/// <summary>Lets the player tear a pack open, and deals its cards one by one. Escape skips the rest.</summary>
public sealed class Unpacking : NightLook
{
    private const float KindTop = 1520, CountTop = 54, SkipMargin = 24, SkipTop = 32, HintsAboveFoot = 72, HintIcon = 48;

    private readonly IReadOnlyList<CardFace> _cards;
    private readonly Action _ended;
    private readonly PackStage _stage = new();
    private readonly SealedPack _pack;
    private readonly LocalizedText _kind = new(TextStyle.Score) { Place = Place.Top(KindTop, margin: 40), Align = Align.Centre };
    private readonly Element _table = new() { Place = Place.Fill() };
    private readonly DealCount _count;
    private readonly Row _hints;
    private readonly IconButton _skip;
    private readonly BackAction _hurry;
    private readonly FocusScope _focus;
    private DealtCard? _card;
    private Vector2 _swiped;
    private int _dealt;

    /// <param name="look">The looks of the pack.</param>
    /// <param name="name">The name of the pack.</param>
    /// <param name="cards">The cards in the pack, in the order in which they are dealt.</param>
    /// <param name="ended">Called when the last card flies away, or when the player skips the rest. The element then fades out by itself.</param>
    public Unpacking(PackLook look, TextData name, IReadOnlyList<CardFace> cards, Action ended)
    {
        (_cards, _ended) = (cards, ended);
        _pack = new SealedPack(look, name) { Opened = DealFirst, Tearing = torn => _stage.Lamps = torn };
        _count = new DealCount(cards.Count) { Place = Place.TopCentre(CountTop) };
        _hints = new Row
        {
            Place = Place.Bottom(HintsAboveFoot, margin: 40),
            Gap = 72,
            Along = Align.Centre,
            Children = [Hint(MaterialIconKind.GestureSwipeUp, Texts.Pack_SwipeForNext), Hint(MaterialIconKind.GestureTap, Texts.Pack_TapToTurn)],
        };
        _skip = new IconButton(MaterialIconKind.SkipNext, IconButtonGround.OverPicture) { Place = Place.AtRight(SkipMargin, SkipTop), Press = Skip };
        foreach (Element aid in Aids)
            aid.Active = false;
        Children = [_stage, _kind, _table, _pack, _hints, _count, new SceneMiddle { Children = [_skip] }];
        _stage.ShowPack((look.Band as TeamBand)?.Team);
        _hurry = Add(new BackAction(Skip));
        _focus = Add(new FocusScope { Asks = true });
        // Catches swipes that miss the card or come too early. Otherwise they would swipe the whole page away.
        Add(new Draggable(() => _swiped, at => _swiped = at) { Way = static _ => DealtCard.CardWidth, GoesOn = Hurry });
    }

    /// <summary>Whether the player can skip the pack before it is open, because others follow.</summary>
    public bool IsOneOfMany { init => _skip.Active = value; }

    private bool HasEnded => !BlocksInput;

    /// <summary>The elements that are visible only while cards are dealt.</summary>
    private Element[] Aids => [_hints, _count, _skip];

    protected override void OnStarted()
    {
        base.OnStarted();
        Stage.Current.LayOut();
        PrepareNext();
    }

    private static Row Hint(MaterialIconKind icon, TextData text) => new()
    {
        Gap = 28,
        Children = [new Icon(icon, Palette.TextDiamond2, HintIcon), new LocalizedText(text, TextStyle.Label, Palette.TextDiamond2)],
    };

    private void DealFirst()
    {
        if (HasEnded)
            return;
        bool hasKeyboard = Stage.Current.Input.Selected == _pack;
        _pack.Destroy();
        // Each fades on its own: a common fade would need a layer as large as the window.
        foreach (Element aid in Aids.Where(static aid => !aid.Active))
        {
            aid.Active = true;
            aid.FadeTo(1, Motions.Panel).From(0);
        }
        Deal(hasKeyboard);
    }

    private void Deal(bool hasKeyboard)
    {
        if (_dealt == _cards.Count)
        {
            End();
            return;
        }
        CardFace face = _cards[_dealt++];
        _card = new DealtCard(face) { Left = GoOn };
        _table.Children.Insert(0, _card);
        if (hasKeyboard)
            Stage.Current.Input.Selected = _card;
        _count.At = _dealt;
        _stage.ShowCard(face.Kind, face.Kit.Team);
        float seenAfter = _card.Come();
        (_kind.TextData, _kind.Color) = (face.Kind.GetName(), CardMaterial.Of(face.Kind).AbilityColor);
        _kind.FadeTo(1, Motions.Panel).From(0).Delay(seenAfter);
        _card.PlaySfx(Sfx.Card(face.Kind));
        PrepareNext();
    }

    private void GoOn()
    {
        if (_dealt == 1)
            _hints.Active = false;
        this.PlaySfx(Sfx.CardNext);
        Deal(hasKeyboard: Stage.Current.Input.Selected == _card);
    }

    private void Hurry(Throw thrown)
    {
        _swiped = default;
        if (_card is null)
            _pack.Open();
        else
            _card.FlyOff(thrown);
    }

    private void Skip()
    {
        _dealt = _cards.Count;
        if (_card is null)
            End();
        else
            _card.FlyOff(new Throw(-Vector2.UnitY, 0));
    }

    private void End()
    {
        BlocksInput = false;
        Remove(_hurry);
        Remove(_focus);
        // Texts are hidden at once, because they would mix with those of the next screen.
        foreach (Element text in (Element[])[_kind, .. Aids])
            text.Active = false;
        _ended();
        this.FadeTo(0, Motions.Panel).Then(Destroy);
    }

    /// <summary>Draws the next card and its background in advance, while the player looks at the present one.</summary>
    private void PrepareNext()
    {
        if (_dealt == _cards.Count)
            return;
        CardFace next = _cards[_dealt];
        Card.Prepare(next, DealtCard.CardWidth);
        _stage.Prepare(next.Kind, next.Kit.Team);
    }
}
