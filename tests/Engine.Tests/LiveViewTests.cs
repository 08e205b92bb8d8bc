namespace Zarn.Engine.Tests;

public sealed class LiveViewTests
{
    [Fact]
    public void It_looks_only_while_it_is_followed_and_tells_once_a_frame()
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
    public void Who_follows_sees_each_change_while_in_sight_and_none_after_it_was_hidden_by_another()
    {
        using TestStage test = new();
        Live<int> number = new(1);
        List<int> first = [], second = [];
        Element hides = new(), hidden = test.Show(new Element());
        hides.Follow(number, value =>
        {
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

    private sealed class Doubled(Live<int> number) : LiveView<int>
    {
        public override int Value => 2 * number.Value;

        protected override void Begin() => number.Changed += Tell;

        protected override void End() => number.Changed -= Tell;
    }
}
