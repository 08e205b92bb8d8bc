/*
 * Plays the opening of packs by pointer, keyboard and waiting, and checks which cards, buttons and
 * pages are there afterwards. Give puts four example cards into the purse, Open shows a
 * PackOpening for them, and Skip leads on to the overview. Purse, rewards and the flag for making
 * room reach the page through Services, so a test changes what the page sees by changing these
 * fields. Pages and cards need time to come and go, so checks follow a Wait.
 */
using System.Numerics;
using Zarn.Engine.Input;
using Zarn.Game.Tests.UI;
using Zarn.Store;
using Zarn.Store.Cards;
using Zarn.Store.Packs;
using Zarn.Store.Rewards;
using Zarn.UI.Cards;
using Zarn.UI.Packs;

namespace Zarn.Game.Tests.Store;

/// <summary>
/// xUnit creates an instance for each test case, so purse, rewards and flag start afresh and
/// Dispose ends the player after each case.
/// </summary>
public sealed class PackOpeningTests : IDisposable
{
    private static readonly Vector2 _middle = new(540, 1000);

    private readonly Player _player = new();
    private readonly Purse _purse = new();
    private readonly RewardSequencerManager _rewards = new();
    private bool _isAskedToMakeRoom;

    public PackOpeningTests() => _player.Show(new Engine.Element { Place = Engine.Place.Fill() });

    public void Dispose() => _player.Dispose();

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void In_any_rhythm_each_card_is_dealt_once_and_the_rarest_last(int seed)
    {
        // The seed makes a rhythm repeatable, so a failing case can be run again with the same
        // inputs.
        Random chance = new(seed);
        PackOpening opening = Open(PackOpeningContext.Shop, Give(2));
        List<DealtCard> dealt = [];
        while (opening.Find<PackOverview>() is null)
        {
            // A 3 matches no case, so in that turn only time passes.
            switch (chance.Next(4))
            {
                case 0:
                    _player.Press(_middle);
                    break;
                case 1:
                    // A dealt card is preferred to the sealed pack; between the two there may be
                    // neither, and then nothing is selected.
                    _player.Stage.Input.Selected = (ISelectable?)opening.Find<DealtCard>() ?? opening.Find<SealedPack>();
                    _player.Stage.Input.KeyDown(chance.Next(2) == 0 ? Key.Up : Key.Enter, KeyModifiers.None);
                    break;
                case 2:
                    // Each direction is -1, 0 or 1, so the swipe may be slanted or, with two
                    // zeros, go nowhere.
                    _player.Swipe(_middle, _middle + 500 * new Vector2(chance.Next(-1, 2), chance.Next(-1, 2)));
                    break;
            }
            _player.Wait(0.05 * chance.Next(1, 8));
            // Several cards can come during one wait, and reversing the found ones puts them in
            // the order of dealing. Except leaves out those already noted, so a card that stays in
            // view for several turns counts once.
            dealt.AddRange(opening.FindAll<DealtCard>().Reverse().Except(dealt));
        }
        // Four cards with 2 copies each make 8, from the most common kind to the rarest.
        Assert.Equal([CardKind.Common, CardKind.Common, CardKind.Premium, CardKind.Premium, CardKind.Legendary, CardKind.Legendary, CardKind.Unique, CardKind.Unique],
            dealt.Select(card => card.Card.Face!.Kind));
        _player.Wait(1);
        Assert.Equal(8, opening.FindAll<Card>().Count());
        Assert.Empty(opening.FindAll<Unpacking>());
    }

    [Fact]
    public void A_pack_can_be_opened_by_keyboard_without_Tab()
    {
        _player.Show(new Button(Texts.Popup_Ok, ButtonKind.Primary));
        // Tab selects the button on the page below. From here on the pack has to take over the
        // selection by itself.
        Press(Key.Tab);
        PackOpening opening = Open(PackOpeningContext.Shop, Give(1));
        _player.Wait(0.5);
        Press(Key.Enter);
        _player.Wait(2);
        DealtCard first = opening.Find<DealtCard>()!;
        Press(Key.Up);
        _player.Wait(1);
        Assert.False(first.Exists);
        Assert.Same(opening.Find<DealtCard>(), _player.Stage.Input.Selected);

        while (opening.Find<PackOverview>() is null)
        {
            Press(Key.Up);
            _player.Wait(1);
        }
        Assert.Equal(Texts.Button_ToTheEvents, Assert.IsType<Button>(_player.Stage.Input.Selected).Text);

        void Press(Key key) => _player.Stage.Input.KeyDown(key, KeyModifiers.None);
    }

    /// <summary>With a closed pack, with a half-torn one, and while the cards are dealt.</summary>
    [Theory]
    [InlineData(null)]
    [InlineData(0.3)]
    [InlineData(1.5)]
    public void Twice_Escape_leads_out_from_anywhere(double? openSince)
    {
        PackOpening opening = Open(PackOpeningContext.Shop, Give(2));
        if (openSince is { } seconds)
        {
            _player.Press(_middle);
            _player.Wait(seconds);
        }
        _player.Escape();
        _player.Wait(1.5);
        // The first Escape shows the overview with all 4 * 2 = 8 cards, whatever was still closed,
        // and only the second leaves the page.
        Assert.Equal(8, opening.FindAll<Card>().Count());
        _player.Escape();
        _player.Wait(0.5);
        Assert.False(opening.Exists);
    }

    /// <summary>First while the pack opens, and then beside the card.</summary>
    [Theory]
    [InlineData(0.3)]
    [InlineData(2)]
    public void A_swipe_that_meets_nothing_brings_the_next_card_and_leaves_no_page(double openSince)
    {
        PackOpening opening = Open(PackOpeningContext.Shop, Give(2));
        _player.Press(_middle);
        _player.Wait(openSince);
        // May be null while the pack is still opening; then the check for a card below does the
        // work, as any card differs from null.
        DealtCard? before = opening.Find<DealtCard>();
        _player.Swipe(new Vector2(100, 1700), new Vector2(700, 1700));
        _player.Wait(1);
        Assert.True(opening.Exists);
        Assert.NotNull(opening.Find<DealtCard>());
        Assert.NotSame(before, opening.Find<DealtCard>());
    }

    /// <summary>The finger is on the card, or beside it.</summary>
    [Theory]
    [InlineData(1000)]
    [InlineData(1700)]
    public void Skipping_while_the_pointer_is_pressed_shows_the_cards_once(float y)
    {
        PackOpening opening = Open(PackOpeningContext.Shop, Give(2));
        _player.Press(_middle);
        _player.Wait(2);
        _player.Point(new(300, y), _player.Stage.Input.PointerPressed);
        _player.Point(new(700, y), _player.Stage.Input.PointerMoved);
        _player.Wait(0.1);
        // Skips in the middle of a drag, so the release further down comes when the overview is
        // already due and must not bring a second one.
        _player.Escape();
        _player.Wait(0.1);
        _player.Point(new(700, y), _player.Stage.Input.PointerReleased);
        _player.Wait(0.1);
        Assert.Single(opening.FindAll<PackOverview>());
    }

    [Fact]
    public void A_closed_pack_can_be_skipped_while_others_are_waiting()
    {
        // The waiting reward, though empty, is what makes the page offer to open the next pack.
        _rewards.Add(new PackReward([], []));
        PackOpening opening = Open(PackOpeningContext.Shop, Give(2));
        _player.Press(opening.Find<Unpacking>()!.Find<IconButton>()!);
        _player.Press(Texts.Pack_OpenNext);
        _player.Wait(0.5);
        Assert.False(opening.Exists);
    }

    [Fact]
    public void The_last_of_several_packs_is_skipped_as_those_before_it()
    {
        Element menu = new();
        // The sequencer gets its packs from the same _rewards through Services, so the two added
        // below are shown one after the other.
        menu.Add(new RewardSequencer(Services));
        _player.Stage.Root.Children.Add(menu);
        _rewards.Add(new PackReward(Give(1), []));
        _rewards.Add(new PackReward(Give(1), []));
        _player.Wait(2);
        SkipClosed();
        _player.Press(Texts.Pack_OpenNext);
        _player.Wait(0.5);
        SkipClosed();
        Assert.True(_player.Sees(Texts.Button_ToTheEvents));

        void SkipClosed()
        {
            // An earlier pack's Unpacking may still be on the stage, so the last one found is
            // used.
            _player.Press(_player.Stage.Root.FindAll<Unpacking>().Last().Find<IconButton>()!);
            _player.Wait(0.5);
        }
    }

    [Theory]
    [InlineData(PackOpeningContext.Shop, false, "To the collection", "To the events")]
    [InlineData(PackOpeningContext.Claim, false, "To the events")]
    [InlineData(PackOpeningContext.Ftue, false, "Close")]
    [InlineData(PackOpeningContext.Shop, true, "Open the next pack")]
    public void The_buttons_after_a_pack_depend_on_where_it_was_opened(PackOpeningContext context, bool anotherPack, params string[] ways)
    {
        if (anotherPack)
            _rewards.Add(new PackReward([], []));
        PackOpening opening = Open(context, Give(1));
        Skip();
        Assert.Equal(ways, opening.Find<FootButtons>()!.FindAll<Button>().Select(button => button.Find<LocalizedText>()!.Text));
        // The bar has its icon button only for a last pack outside Ftue; otherwise the foot
        // buttons are the way on.
        Assert.Equal(!anotherPack && context != PackOpeningContext.Ftue, opening.Find<ScreenBar>()!.Find<IconButton>() is not null);
    }

    [Fact]
    public void Recycled_cards_disappear_and_the_page_closes_after_the_last()
    {
        CardValue[] cards = Give(2);
        PackOpening opening = Open(PackOpeningContext.Shop, cards);
        Skip();
        Assert.True(_player.Sees(Texts.Pack_NewCards(8)));

        // The first card was owned before, so a copy stays, but it still counts as recycled. Gaining copies brings no card back.
        _purse.Give(cards.Select((card, index) => card with { Quantity = index == 0 ? 1 : index == 1 ? 5 : 2 }));
        _player.Wait(0.1);
        Assert.True(_player.Sees(Texts.Pack_NewCards(7)));
        // The second card goes from 5 to 4 and counts as recycled, although 4 is more than the 2
        // from the pack. Losses are thus measured against the latest quantity, not the first: 8 -
        // 1 - 1 = 6.
        _purse.Give(cards.Select((card, index) => card with { Quantity = index == 0 ? 1 : index == 1 ? 4 : 2 }));
        _player.Wait(0.1);
        Assert.True(_player.Sees(Texts.Pack_NewCards(6)));

        // Give sets the whole stock, so an empty list takes away all the remaining cards.
        _purse.Give(Array.Empty<CardValue>());
        _player.Wait(0.5);
        Assert.False(opening.Exists);
        Assert.True(_isAskedToMakeRoom);
    }

    [Fact]
    public void A_pack_without_cards_leads_on()
    {
        PackOpening opening = Open(PackOpeningContext.Shop, []);
        _player.Press(Texts.Button_ToTheEvents);
        // The page is already leaving after the button, and a further Escape must not disturb
        // that.
        _player.Escape();
        _player.Wait(0.5);
        Assert.False(opening.Exists);
    }

    /// <summary>
    /// Each access builds a new object, but all share the same purse and rewards. The overflow
    /// check only notes in the field that it was called.
    /// </summary>
    private PackServices Services => new() { Store = _purse, Rewards = _rewards, Ways = new Signposts(), IsRosterLimited = () => false, CheckIfOverflow = () => _isAskedToMakeRoom = true };

    /// <summary>
    /// Sets the same number of copies for each card and returns what the purse now holds, so that
    /// the page can be opened with matching cards.
    /// </summary>
    private CardValue[] Give(int copies)
    {
        CardValue[] cards = [.. StoreExamples.Cards.Take(4).Select(card => card with { Quantity = copies })];
        _purse.Give(cards);
        return cards;
    }

    private PackOpening Open(PackOpeningContext context, CardValue[] cards)
    {
        PackOpening opening = new(Services, cards, context: context);
        Pages.Open(opening);
        _player.Wait(0.5);
        return opening;
    }

    /// <summary>
    /// Goes from a closed pack straight to its overview, and waits until that is there.
    /// </summary>
    private void Skip()
    {
        _player.Escape();
        _player.Wait(0.5);
    }
}
