using Zarn.Engine.Motion;
using Zarn.Store;
using Zarn.Store.Cards;
using Zarn.UI.Cards;
using Zarn.UI.Overlays;
using Zarn.UI.Sounds;

namespace Zarn.Shop.Cards;

/// <summary>
/// The animation of a card that was levelled up: its lights go on, the new level appears below it, and the card changes. A press skips ahead.
/// </summary>
internal sealed class LevelUpCelebration : Element
{
    private const float Dim = 0.25f, LightsOn = 0.24f, LevelComes = 0.48f, Changes = 1.1f, Fades = 1.5f, End = 1.8f, SmallestLevel = 0.7f, BelowCard = 56;

    private readonly TweenSequence _motion;
    private Action? _change;

    /// <param name="next">The new card.</param>
    /// <param name="face">The element that draws the card.</param>
    /// <param name="around">Elements to fade out meanwhile.</param>
    /// <param name="change">Called when the new card has to be shown.</param>
    public LevelUpCelebration(CardValue next, Card face, Element[] around, Action change)
    {
        _change = change;
        LocalizedText level = new(Texts.CardDetail_LevelUp(next.Level), TextStyle.Hero, CardRarityTypeMap.Rarities[next.CardType].RarityColor)
        {
            Place = Place.TopCentre(face.Parent!.Position.Y + Card.HeightOf(face.Width) + BelowCard),
            Opacity = 0,
            // Makes the text readable on any background.
            Effects = new TextEffects { OutlineWidth = 20, OutlineColor = Palette.BackGround, ShadowBlur = 60, ShadowColor = Palette.BackGround },
        };
        Place = Place.Fill();
        Children = [new PressToEnd(Hurry), level];
        Add(new BackAction(Hurry));
        Add(new PlaySfxOnEnable(Sfx.LevelUp, HapticPattern.Success));
        _motion = new TweenSequence();
        foreach (Element element in around)
            _motion.Join(element.FadeTo(Dim, Motions.Panel)).Insert(Fades, element.FadeTo(1, Motions.Panel));
        _motion
            .Call(LightsOn, () => face.LightUp())
            .Insert(LevelComes, level.FadeTo(1, Motions.Quick))
            .Insert(LevelComes, level.ScaleTo(1, Motions.Reveal).From(new(SmallestLevel)))
            .Call(Changes, Change)
            .Insert(Fades, level.FadeTo(0, Motions.Panel))
            .Call(End, Destroy);
    }

    /// <summary>Ends the animation when the page is hidden, so that the player comes back to the new card.</summary>
    protected override void OnDisabled()
    {
        base.OnDisabled();
        _motion.GoTo(End);
        MainThread.Post(() =>
        {
            if (!Exists)
                return;
            Change();
            Destroy();
        });
    }

    /// <summary>The first press shows the new card, the next one ends it.</summary>
    private void Hurry()
    {
        if (_change is null)
        {
            Destroy();
            return;
        }
        Change();
        _motion.GoTo(Changes).Play();
    }

    private void Change()
    {
        Action? change = _change;
        _change = null;
        change?.Invoke();
    }
}
