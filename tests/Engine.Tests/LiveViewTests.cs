/*
 * Checks how listeners stay tied to a Live value, either through an element's Follow or through a
 * LiveView. Each test changes the value by hand and compares what its callbacks have gathered, or
 * what errors the stage hands over. IsFollowed shows whether the source still has a listener, and
 * so whether everything was let go again.
 */
namespace Zarn.Engine.Tests;

public sealed class LiveViewTests
{
    [Fact]
    public void A_live_view_follows_its_source_only_while_it_has_listeners_and_tells_them_once_a_frame()
    {
        using TestStage test = new(108, 192);
        Live<int> number = new(1);
        Doubled doubled = new(number);
        List<int> seen = [];
        void Look() => seen.Add(doubled.Value);

        doubled.Changed += Look;
        doubled.Changed += Look;
        (number.Value, number.Value) = (2, 3);
        Assert.Empty(seen);
        test.Step();
        Assert.Equal([6, 6], seen);

        doubled.Changed -= Look;
        Assert.True(number.IsFollowed);
        doubled.Changed -= Look;
        Assert.False(number.IsFollowed);
    }

    [Fact]
    public void A_follower_sees_each_change_while_shown_and_none_after_another_follower_has_hidden_it()
    {
        using TestStage test = new();
        Live<int> number = new(1);
        List<int> first = [], second = [];
        Element hides = new(), hidden = test.Show(new Element());
        hides.Follow(number, value =>
        {
            // This follower was registered first. At 3 it hides the other element before that
            // one's turn comes, so the other misses 3 and goes on at 4.
            first.Add(value);
            hidden.Active = value != 3;
        });
        test.Show(hides);
        hidden.Follow(number, second.Add);
        for (int value = 2; value <= 5; value++)
            number.Value = value;
        Assert.Equal([1, 2, 3, 4, 5], first);
        Assert.Equal([1, 2, 4, 5], second);

        hidden.Destroy();
        hides.Destroy();
        Assert.False(number.IsFollowed);
    }

    /// <summary>It could never come back.</summary>
    [Fact]
    public void An_element_that_hides_itself_while_following_is_reported_and_one_that_goes_is_not()
    {
        using TestStage test = new();
        Live<int> number = new(1);
        Element hides = test.Show(new Element { Name = "Chest" }), goes = test.Show(new Element());
        hides.Follow(number, value => hides.Active = value < 2);
        // At 2 both elements leave, but only the one that hid itself may be reported, which
        // Assert.Single checks.
        goes.Follow(number, value =>
        {
            if (value == 2)
                goes.Destroy();
        });
        Assert.Empty(test.TakeErrors());
        number.Value = 2;
        Assert.StartsWith("Chest has hidden itself", Assert.Single(test.TakeErrors()));
    }

    private sealed class Doubled(Live<int> number) : LiveView<int>
    {
        public override int Value => 2 * number.Value;

        protected override void Begin() => number.Changed += Tell;

        protected override void End() => number.Changed -= Tell;
    }
}
