/*
 * Supplies the gallery with still pictures and short animated strips of Unpacking. An entry gets a
 * function that builds the element, and an optional Then or Before step brings it to the wanted
 * moment, by pointer input or by Deal, which cuts the opening short. Cards are dealt in the order
 * of _cards, so an index there tells how far Deal must go.
 */
using System.Numerics;
using Zarn.Gallery;
using Zarn.UI.Cards;
using Zarn.UI.Football;

namespace Zarn.UI.Packs;

/// <summary>Pictures of a pack with a card of each kind, from the closed pack to the last card.</summary>
internal sealed class UnpackingPictures : IPictures
{
    private static readonly Vector2 _middle = new(540, 1000);

    private static readonly CardFace[] _cards = [CardExamples.Holloway, CardExamples.Okonkwo with { Locked = false }, CardExamples.Thorne, CardExamples.Quintero];

    public IEnumerable<Picture> All =>
    [
        new("unpacking", Build),
        new("unpacking-half-torn", Build)
        {
            Then = static (stage, _) =>
            {
                // The tear line is at about y 538 on the stage. The pointer isn't released, so the
                // pack stays partly torn.
                stage.Input.PointerPressed(300, 540);
                for (int x = 300; x <= 660; x += 40)
                    stage.Input.PointerMoved(x, 540);
            },
        },
        new("unpacking-wide", Build) { Size = new(1440, 1920) },
        new("unpacking-many", () => new Unpacking(PackLook.Dynasty(new LeagueBand(), 24), Texts.DynastyLeaguePack, [.. Enumerable.Repeat(_cards, 6).SelectMany(static all => all)], static () => { }))
        {
            Then = (_, unpacking) => Deal((Unpacking)unpacking, 1),
        },
        .. _cards.Select((face, index) => new Picture($"unpacking-{face.Kind}".ToLowerInvariant(), Build) { Then = (_, unpacking) => Deal((Unpacking)unpacking, index + 1) }),
    ];

    public IEnumerable<Strip> Strips =>
    [
        new("unpacking-torn-by-hand", Build, (hand, _) => hand.Swipe(new(250, 540), new(760, 560), 0.4f)) { Seconds = 1.6f, HasLights = true },
        new("unpacking-shows-the-way", Build, static (hand, _) => hand.Wait(0.2f)) { Before = static (hand, _) => hand.Wait(0.6f), Seconds = 1.4f },
        new("unpacking-pressed", Build, (hand, _) => hand.Press(hand.Stage.Root.Find<SealedPack>()!)) { Seconds = 1.6f, HasLights = true },
        .. _cards.Skip(1).Select((face, index) => new Strip($"unpacking-deals-{face.Kind}".ToLowerInvariant(), Build, static (hand, _) => hand.Swipe(_middle, _middle - new Vector2(0, 500)))
        {
            Before = (hand, unpacking) =>
            {
                // The index counts from 0 after Skip(1), so this stops one card early: for index 0
                // the first card is shown, and the swipe brings the second.
                Deal((Unpacking)unpacking, index + 1);
                hand.Wait(1.6f);
            },
            Seconds = 1.6f,
            HasLights = true,
        }),
    ];

    private static Unpacking Build() => new(PackLook.Dynasty(new TeamBand(TeamExamples.Kites), 8), Texts.DynastyTeamPack, _cards, static () => { });

    /// <summary>Skips to a card.</summary>
    private static void Deal(Unpacking unpacking, int card)
    {
        SealedPack pack = unpacking.Find<SealedPack>()!;
        // The first call starts the animation; the second ends it and deals the first card at
        // once.
        pack.Open();
        pack.Open();
        // One card flies off for each card before the wanted one, so card 3 takes two.
        for (int i = 1; i < card; i++)
            unpacking.FindAll<DealtCard>().First().FlyOff(new Engine.Input.Throw(-Vector2.UnitY, 0));
    }
}
