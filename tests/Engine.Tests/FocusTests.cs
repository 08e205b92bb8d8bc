using Zarn.Engine.Input;

namespace Zarn.Engine.Tests;

public sealed class FocusTests
{
    [Fact]
    public void The_focus_stays_in_what_lies_on_top_and_returns_to_where_it_was()
    {
        using TestStage test = new();
        InputState input = test.Stage.Input;
        Pressable below = test.Show(new Pressable()), onPage = new(), onPopup = new();
        input.Selected = below;
        Element page = test.Show(new Element { Behaviours = [new FocusScope()], Children = [onPage] });
        Assert.Null(input.Selected);
        input.Selected = onPage;

        FocusScope scope = new();
        Element popup = test.Show(new Element { Layer = 5, Behaviours = [scope], Children = [onPopup] });
        input.Selected = onPopup;
        // A page that was covered comes into sight while the popup still lies over it.
        page.Active = false;
        page.Active = true;
        Assert.Same(onPopup, input.Selected);
        popup.Remove(scope);
        Assert.Same(onPage, input.Selected);
        page.Destroy();
        Assert.Same(below, input.Selected);
    }
}
