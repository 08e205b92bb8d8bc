using System.Numerics;
using Zarn.Engine.Input;
using Zarn.Engine.Motion;
using Zarn.UI.Cards;
using Zarn.UI.Sounds;

namespace Zarn.UI.Packs;

/// <summary>A card that was just dealt. The player can look at it, turn it over, and throw it away to any side to get the next one.</summary>
internal sealed class DealtCard : CardButton
{
    public const float CardWidth = 680;

    private const float Top = 444, PostHeight = 454;
    private const float PostsRise = 0.35f, BowlLightsUp = 0.5f, SignedFrom = 0.9f, Signing = 0.6f;

    private static readonly Pace _leaving = new(0.25f, Eases.Linear);

    private bool _wasTurned;

    public DealtCard(CardFace face) : base(new Card(face, CardWidth))
    {
        Place = Place.TopCentre(Top, CardWidth);
        Press = Turn;
        Sound = "";
        Add(new Draggable(() => Offset, at => Offset = at) { Way = WayOut, GoesOn = FlyOff });
        Card.Prepare(face, CardWidth, back: true);
    }

    /// <summary>Called when the card was thrown away, while it still flies.</summary>
    public required Action Left { get; init; }

    public override bool IsNextThing => true;

    private CardKind Kind => Card.Face!.Kind;

    private Vector2 Offset { get => Position - new Vector2(0, Top); set => Position = value + new Vector2(0, Top); }

    /// <summary>Shows the card, with more effects the rarer it is. Returns the seconds until it is visible.</summary>
    public float Come()
    {
        float seenAt = Kind switch { CardKind.Legendary => PostsRise, CardKind.Unique => BowlLightsUp, _ => 0 };
        Card.Appear(seenAt);
        if (Kind == CardKind.Legendary)
            Card.Animate(() => Card.Posts, value => Card.Posts = value, 1, PostsRise);
        if (Kind == CardKind.Unique)
        {
            Card.Signed = 0;
            Card.Animate(() => Card.Signed, value => Card.Signed = value, 1, new Pace(Signing, Eases.Linear)).Delay(SignedFrom);
        }
        if (Sfx.Gleam(Kind) is { } sound)
        {
            float litAt = Kind switch { CardKind.Unique => SignedFrom + Signing, CardKind.Legendary => 0.9f, _ => 0.6f };
            new TweenSequence().For(this)
                .Call(litAt, () => this.PlaySfx(sound))
                .Insert(litAt, Card.Shine());
        }
        return seenAt;
    }

    /// <summary>Throws the card out of the picture, at the speed of the player's swipe.</summary>
    public void FlyOff(Throw thrown)
    {
        // It may fly already, if the player has used the keyboard while dragging it.
        if (!BlocksInput)
            return;
        BlocksInput = false;
        Vector2 goal = thrown.Towards * WayOut(thrown.Towards);
        float distance = Vector2.Distance(Offset, goal);
        this.Animate(() => Offset, value => Offset = value, goal, thrown.Over(distance, _leaving)).Then(Destroy);
        Left();
    }

    /// <summary>
    /// The arrow keys throw the card away too. So does Enter after the card was turned, or repeated presses would only turn it again and
    /// again.
    /// </summary>
    public override bool KeyDown(Key key, KeyModifiers modifiers)
    {
        if (key is not (Key.Up or Key.Down or Key.Left or Key.Right) && !(key is Key.Enter && _wasTurned))
            return base.KeyDown(key, modifiers);
        FlyOff(new Throw(-Vector2.UnitY, 0));
        return true;
    }

    private void Turn()
    {
        _wasTurned = true;
        Card.Turn();
    }

    private float WayOut(Vector2 towards)
    {
        Vector2 window = Stage.Current.Canvas;
        if (towards.X != 0)
            return (window.X + CardWidth) / 2;
        return towards.Y < 0 ? Top + Height : window.Y - Top + PostHeight * Card.Posts;
    }
}
