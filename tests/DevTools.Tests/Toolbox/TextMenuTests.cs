/*
 * Drives a debug menu by simulated key presses and compares the labels on the stage and the
 * commands that ran. Each menu test describes its rows as strings, which the nested Menu turns
 * into categories, commands, switches, texts and spacers when the base class asks it to populate
 * itself. Press then feeds one key per frame to the base class, commands write to Log, and
 * ShownTexts reads back what is visible. The last test leaves the menu aside and covers the watch
 * list of a DebugObject.
 */
using System.Numerics;
using Zarn.DevTools.Toolbox.TextMenu;
using Zarn.Engine.Tests;

namespace Zarn.DevTools.Tests.Toolbox;

public sealed class TextMenuTests : IDisposable
{
    private readonly TestStage _test = new();

    /// <summary>
    /// Empty labels are dropped, so spacers don't appear in the expected lists.
    /// </summary>
    private List<string> ShownTexts => [.. _test.Stage.Root.FindAll<Label>().Select(static label => label.Text).Where(static text => text.Length > 0)];

    public void Dispose() => _test.Dispose();

    [Fact]
    public void Rows_and_pages_go_round_in_circles()
    {
        // Twelve rows fit on a page: the last command stands on the second one, below a text.
        Menu menu = Open("#Cards", ">a", "text", ">b", "", "", "", "", "", "", "", "", "", "second page", ">c");

        menu.Press("s ds ds ds us us");

        Assert.Equal(["a", "b", "c", "a", "c", "b"], menu.Log);
        Assert.Equal(["CARDS", "↑ ↓", "a", "text", "b"], ShownTexts);
    }

    [Fact]
    public void Texts_alone_are_leafed_through_and_submit_nothing()
    {
        Menu menu = Open("1", "2", "3", "4", "5", "6", "7", "8", "9", "10", "11", "12", "13");

        menu.Press("ds");
        Assert.Equal(["DEFAULT", "↑ ↓", "13"], ShownTexts);
        menu.Press("us");

        // Back on the first page: the title, the arrows and twelve texts make 14 labels.
        Assert.Equal(14, ShownTexts.Count);
        Assert.Empty(menu.Log);
    }

    [Fact]
    public void Categories_are_found_in_any_case_and_empty_ones_left_out()
    {
        Menu menu = Open("#Cards", ">a", "#Empty", "#League", ">b", "#cards", ">c");
        Assert.Equal(["CARDS", "a", "c"], ShownTexts);

        // The empty category is passed over, so one step leads from Cards to League and the next
        // one round to Cards again.
        menu.Press("n");
        Assert.Equal(["LEAGUE", "b"], ShownTexts);
        menu.Press("n ds ps");
        Assert.Equal(["c", "b"], menu.Log);
    }

    [Fact]
    public void A_switch_shows_its_state_and_a_command_that_quits_runs_first()
    {
        Menu menu = Open("?Rain", "!Leave");
        Assert.Equal(["DEFAULT", "Rain [False]", "Leave"], ShownTexts);

        menu.Press("s");
        Assert.Equal(["DEFAULT", "Rain [True]", "Leave"], ShownTexts);
        menu.Press("ds");

        // The command logs IsOpen at the moment it runs, which proves that closing comes after it.
        Assert.Equal(["Leave while open: True"], menu.Log);
        Assert.False(menu.IsOpen);
        Assert.Empty(ShownTexts);
        menu.Open();
        menu.Press("c");
        Assert.False(menu.IsOpen);
    }

    [Fact]
    public void Reloading_an_open_menu_selects_its_first_row()
    {
        Menu menu = Open(">a", ">b", ">c");
        // Moves the selection to the third row, an index that doesn't exist in the content loaded
        // next.
        menu.Press("d d");

        menu.Content = [">only"];
        menu.Reload();
        menu.Press("s");
        Assert.Equal(["only"], menu.Log);
        Assert.Equal(["DEFAULT", "only"], ShownTexts);

        // With no rows there is no title either, and each key must be harmless.
        menu.Content = [];
        menu.Reload();
        menu.Press("s d u n p s");
        Assert.Single(menu.Log);
        Assert.Empty(ShownTexts);
    }

    [Fact]
    public void Watches_are_kept_once_and_only_for_what_exists()
    {
        List<Vector2> points = [];
        DebugObject<Vector2> watched = new(points);
        // The point is added after the constructor call, so removing it through the DebugObject
        // shows that both work on the same list.
        points.Add(Vector2.One);
        Assert.True(watched.RemoveDebuggedComponent(Vector2.One));
        Assert.Empty(points);

        watched.AddWatch("X");
        Assert.Empty(_test.TakeErrors());
        watched.AddWatch("X");
        // Length is a method of Vector2 and not a field, so it can't be watched. Y does exist but
        // wasn't added, which gives the third message.
        watched.AddWatch("Length");
        watched.RemoveWatch("Y");
        Assert.Collection(
            _test.TakeErrors(),
            static error => Assert.EndsWith("name X inside the component of type Vector2 but the field is already being watched", error, StringComparison.Ordinal),
            static error => Assert.EndsWith("name Length inside the component of type Vector2 but the field doesn't exists", error, StringComparison.Ordinal),
            static error => Assert.Equal("[Debug Controller] Couldn't find the field with name Y inside component of type Vector2", error));

        watched.RemoveWatch("X");
        Assert.Equal(-1, watched.FindWatch("X"));
    }

    private Menu Open(params string[] content)
    {
        Menu menu = new(content);
        // The menu needs a parent on the stage before it opens, or ShownTexts would have nothing
        // to find.
        menu.Attach(_test.Stage.Root, Vector2.Zero);
        menu.Open();
        return menu;
    }

    /// <summary>
    /// A menu whose rows are described by their first character: # category, > command, ! command that quits, ? switch, or a text.
    /// </summary>
    private sealed class Menu(string[] content) : DebugMenuBase
    {
        /// <summary>
        /// Key of the current frame, read by the functions from GetInputs. A character that stands
        /// for no input, such as the space, gives an idle frame.
        /// </summary>
        private char _key;
        private bool _isOn;

        /// <summary>
        /// Read when the menu is populated; after assigning new rows to an open menu, call Reload.
        /// </summary>
        public string[] Content { get; set; } = content;

        public List<string> Log { get; } = [];

        /// <summary>Runs a frame for each key, named by its first letter: up, down, previous, next, submit, cancel.</summary>
        public void Press(string keys)
        {
            foreach (char key in keys)
            {
                _key = key;
                Update();
            }
        }

        /// <summary>
        /// The functions are positional: down, up, previous, next, submit, cancel.
        /// </summary>
        protected override InputFunctions GetInputs() =>
            new(() => _key == 'd', () => _key == 'u', () => _key == 'p', () => _key == 'n', () => _key == 's', () => _key == 'c');

        protected override string GetBuildVersion() => "";

        protected override void PopulateMenu()
        {
            foreach (string line in Content)
                Add(line.Length == 0 ? ' ' : line[0], line.Length == 0 ? "" : line[1..], line);
        }

        private void Add(char kind, string name, string line)
        {
            switch (kind)
            {
                case '#': SetCategory(name); break;
                case '>': AddExecuteCommand(name, () => Log.Add(name), shouldQuitAfter: false, shouldRefreshMenuAfter: false); break;
                case '!': AddExecuteCommand(name, () => Log.Add($"{name} while open: {IsOpen}"), shouldQuitAfter: true, shouldRefreshMenuAfter: true); break;
                case '?': AddToggleCommand(name, () => _isOn, () => _isOn = !_isOn); break;
                case ' ': AddSpacer(); break;
                // A text has no marker, so the whole line is used, first character included.
                default: AddTextLine(line); break;
            }
        }
    }
}
