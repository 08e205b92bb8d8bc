/*
 * Tests the geometry toolbox: tolerant comparisons, a smoothing filter, points on circles and
 * rays, and helpers that place, compare, name and turn elements. The pure calculations are called
 * directly. Tests that depend on canvas positions, scenes or passing time show their elements on a
 * TestStage and then lay it out or step it before asserting.
 */
using System.Numerics;
using Zarn.DevTools.Toolbox.Geometry;
using Zarn.Engine.Scenes;
using Zarn.Engine.Tests;
using Math = Zarn.DevTools.Toolbox.Geometry.Math;

namespace Zarn.DevTools.Tests.Toolbox;

public sealed class GeometryTests : IDisposable
{
    private readonly TestStage _test = new();

    public void Dispose() => _test.Dispose();

    [Fact]
    public void Comparisons_forgive_a_small_difference_and_no_number_equals_nothing()
    {
        // The tolerance is inclusive here: a difference of exactly 0.5 still counts as equal.
        Assert.True(Math.IsEqualWithEpsilon(1f, 1.5f, 0.5f));
        Assert.False(Math.IsEqualWithEpsilon(new Vector3(1, 1, 1), new Vector3(1, 1, 2), 0.5f));
        // Despite the name, equal values fail with an epsilon of 0, as in a strict 1 < 1 +
        // epsilon; any positive epsilon lets them pass.
        Assert.Equal((false, true), (Math.LesserOrEqualWithEpsilon(1, 1, 0), Math.LesserOrEqualWithEpsilon(1, 1, 0.001f)));
        Assert.Equal((false, true), (Math.GreaterWithEpsilon(1.5f, 1, 0.5f), Math.GreaterWithEpsilon(2, 1, 0.5f)));
        Assert.False(Math.IsNullWithEpsilon(float.NaN, 1) || Math.LesserWithEpsilon(float.NaN, 1, 0) || Math.GreaterOrEqualWithEpsilon(1, float.NaN, 1));
        // An arc of π on a radius of 2 spans π / 2 radians, which is 90 degrees.
        Assert.Equal(90f, Math.ArcLengthToAngle(2, MathF.PI), 0.001f);
        Assert.Equal(MathF.PI, Math.AngleToArcLength(2, 90), 0.001f);
    }

    /// <summary>
    /// The panel is 100 wide on a canvas of 1000, so x is held between 0 and 900. Only the top
    /// limits y: 5000 stays, far below the canvas height of 600.
    /// </summary>
    [Theory]
    [InlineData(-30, 40, 0, 40)]
    [InlineData(950, -20, 900, 0)]
    [InlineData(500, 5000, 500, 5000)]
    public void A_panel_comes_back_over_the_sides_and_the_top_of_the_screen(float x, float y, float keptX, float keptY)
    {
        Element canvas = new() { Place = Place.At(0, 0, 1000, 600) }, panel = new() { Place = Place.At(x, y, 100, 50) };
        canvas.Children.Add(panel);
        _test.Stage.Root.Children.Add(canvas);
        _test.Stage.LayOut();
        ScreenConstraint.ConstrainToScreen(panel, canvas);
        Assert.Equal(new Vector2(keptX, keptY), panel.ToCanvas(Vector2.Zero));
    }

    [Fact]
    public void The_filter_believes_the_first_measurement_and_then_its_own_estimate()
    {
        KalmanFilter filter = new();
        // The first measurement gets a weight of about 99 percent: 10 / 1.01 is 9.901.
        Assert.Equal(9.901f, filter.Update(10), 0.001f);
        for (int i = 0; i < 100; i++)
            filter.Update(10);
        // After many equal measurements the filter hardly yields: a jump of 10 moves the estimate
        // by 0.5 at most.
        Assert.InRange(filter.Update(20), 10f, 10.5f);
    }

    [Fact]
    public void The_closest_point_lies_on_the_circle_wherever_that_stands()
    {
        // The normal is deliberately not of unit length, so the result must not depend on its
        // size.
        Circle circle = new(Vector3.Zero, 2, new(0, 2, 0));
        // The point drops onto the circle's plane as (3, 0, 0) and is then drawn in to the radius
        // of 2.
        Assert.Equal(new Vector3(2, 0, 0), VectorUtility.FindClosestPointOnCircle(new(3, 5, 0), circle));
        // A point on the axis has no nearest direction; the result must be a plain vector, not
        // NaN.
        Assert.Equal(Vector3.Zero, VectorUtility.FindClosestPointOnCircle(new(0, 7, 0), circle));
        Assert.Equal(new Vector3(2, 10, 0), VectorUtility.FindClosestPointOnCircle(new(3, 5, 0), circle with { Center = new(0, 10, 0) }));
        // The ray also reaches behind its origin: it points towards positive z, yet the answer
        // lies at -3.
        Assert.Equal(new Vector3(0, 0, -3), VectorUtility.FindClosestPointOnRay(new(1, 1, -3), new(Vector3.Zero, new(0, 0, 2))));
        // The y component is dropped, and z becomes the second coordinate.
        Assert.Equal(new Vector2(1, 3), new Vector3(1, 2, 3).ToVector2());
    }

    [Fact]
    public void A_follower_stands_to_its_pivot_as_the_leader_does_to_its_own()
    {
        Element from = _test.Show(new Element { Place = Place.At(100, 100, 0, 0) });
        Element leader = _test.Show(new Element { Place = Place.At(130, 110, 0, 0), Rotation = 15 });
        Element to = _test.Show(new Element { Place = Place.At(500, 500, 0, 0), Rotation = 90 });
        // With the pivot in the middle of a 20 by 20 element, the local point (10, 10) is the one
        // that gets placed.
        Element target = new() { Place = Place.At(0, 0, 20, 20) with { Pivot = new(0.5f) } };
        _test.Show(new Element { Place = Place.At(50, 50, 100, 100), Rotation = 90, Children = [target] });
        _test.Stage.LayOut();

        TransformPlus.FollowTransform(leader, target, from, to);
        // The leader stands (30, 10) from its pivot. Turned by the 90 degrees of the other pivot
        // this becomes (-10, 30), and added to (500, 500) it gives (490, 530).
        AssertStandsAt(490, 530);
        Assert.Equal(0f, target.Rotation);

        TransformPlus.FollowTransform(leader, target, from, to, rotationOffset: 90, localRotationOffset: 5);
        // The rotation offset turns the distance by another 90 degrees to (-30, -10). It does not
        // enter the target's own rotation, which is the leader's 15 plus the local 5, since the
        // parent's 90 cancels that of the pivot.
        AssertStandsAt(470, 490);
        Assert.Equal(20f, target.Rotation, 0.001f);

        // A scale of zero cannot be inverted, so the target must stay where the previous call left
        // it.
        from.Scale = Vector2.Zero;
        TransformPlus.FollowTransform(leader, target, from, to);
        AssertStandsAt(470, 490);

        void AssertStandsAt(float x, float y) =>
            Assert.True(Math.IsNullWithEpsilon(target.ToCanvas(new(10)) - new Vector2(x, y), 0.01f), $"{target.ToCanvas(new(10))}");
    }

    [Fact]
    public void Elements_are_compared_by_where_they_stand_in_the_tree()
    {
        Element below = new(), above = new(), grandchild = new();
        above.Children.Add(grandchild);
        Element parent = new() { Children = [below, above] };
        Assert.Equal(HierarchyComparisonResult.APrecedesB, TransformPlus.CompareHierarchies(below, above));
        // Elements at different depths are ordered by their branches below the common parent:
        // grandchild sits under above, which comes after below.
        Assert.Equal(HierarchyComparisonResult.ASucceedsB, TransformPlus.CompareHierarchies(grandchild, below));
        Assert.Equal(HierarchyComparisonResult.AIsParentOfB, TransformPlus.CompareHierarchies(parent, grandchild));
        Assert.Equal(HierarchyComparisonResult.AIsChildOfB, TransformPlus.CompareHierarchies(grandchild, parent));
        Assert.Equal(HierarchyComparisonResult.SameTransform, TransformPlus.CompareHierarchies(below, below));
        Assert.Equal(HierarchyComparisonResult.ADoesNotShareAnyParentWithB, TransformPlus.CompareHierarchies(below, new Element()));
        Assert.Throws<ArgumentException>(() => TransformPlus.CompareHierarchies([], [below]));
        // Null does not mean unrelated: one element is the parent of the other here, and the
        // branch towards below is that parent itself.
        Assert.Null(TransformPlus.FindCommonParent(parent, below, out Element? towardsParent, out Element? towardsBelow));
        Assert.Null(towardsParent);
        Assert.Same(parent, towardsBelow);
        Assert.Same(parent, TransformPlus.GetRootParent(grandchild));
    }

    [Fact]
    public void A_path_begins_at_the_root_of_the_scene()
    {
        Element lamp = new() { Name = "Lamp" };
        Element hall = new() { Name = "Hall", Children = [lamp] };
        SceneHost host = _test.Show(new SceneHost());
        host.Add("Arena", () => hall);
        _ = host.Load("Arena");
        // The scene needs a step after loading before the paths are read.
        _test.Step();

        Assert.Equal(("Hall/Lamp", "Arena/Hall/Lamp"), (URIHelpers.GetLocalPath(lamp), URIHelpers.GetPath(lamp)));
        URIHelpers.CopyPath(hall);
        Assert.Equal("Arena/Hall", URIHelpers.ClipBoard);
        Assert.Null(URIHelpers.GetPath(null));
    }

    [Fact]
    public void References_are_found_by_id_and_the_later_one_counts()
    {
        ObjectId id = new(1, 2, 3, 4);
        Element found = new();
        ReferenceCollector collector = new(new ObjRef("Arena", "Old", id, new Element()), new ObjRef("Arena", "New", id, found));
        // A newly built id with the same four numbers finds the element, so ids compare by value.
        Assert.Same(found, collector.GetGameObject(new(1, 2, 3, 4)));
        Assert.Null(collector.GetGameObject(id with { Increment = 5 }));
    }

    [Fact]
    public void An_element_turns_while_it_is_shown()
    {
        Element wheel = _test.Show(new Element { Behaviours = [new Autorotate { RotationSpeed = 90 }] });
        _test.Run(1);
        Assert.Equal(90f, wheel.Rotation, 1f);
        wheel.Active = false;
        _test.Run(1);
        // A second run would have brought the wheel to about 180 degrees had it still been active.
        Assert.Equal(90f, wheel.Rotation, 1f);
    }
}
