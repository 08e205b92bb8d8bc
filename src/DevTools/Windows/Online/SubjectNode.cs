/*
 * Turns flat subject names into a tree that can be folded open in a debug window. TreeOf builds it
 * through Find, which reuses a node or adds it, and ShowChildren then draws it level by level.
 */
using Zarn.DevTools.Host;

namespace Zarn.DevTools.Windows.Online;

/// <summary>A part of live subjects' names, with the parts that follow it.</summary>
internal sealed class SubjectNode(string name)
{
    private readonly List<SubjectNode> _children = [];

    public string Name => name;

    public IReadOnlyList<SubjectNode> Children => _children;

    /// <summary>Builds a tree from subjects such as "/plays/game.17", by their common beginnings.</summary>
    public static SubjectNode TreeOf(IEnumerable<string> subjects)
    {
        SubjectNode root = new("Root");
        foreach (string subject in subjects)
        {
            // Each subject starts again at the root. "/plays/game.17" gives plays, game and 17;
            // "/plays/game.18" then reuses the first two and adds only 18. Without the trim, the
            // leading slash would give an empty first piece.
            SubjectNode node = root;
            foreach (string piece in subject.TrimStart('/').Split('.', '/'))
                node = node.Find(piece);
        }
        return root;
    }

    /// <summary>
    /// Draws what is below this node but not its own name. A leaf is plain text; others are
    /// headers, whose children are visited only while open.
    /// </summary>
    public void ShowChildren()
    {
        using Scope id = Gui.Id(name);
        using Scope indent = Gui.Indent();
        foreach (SubjectNode child in _children)
            if (child._children.Count == 0)
                Gui.Text(child.Name);
            else if (Gui.Header(child.Name))
                child.ShowChildren();
    }

    /// <summary>
    /// Compares names exactly, including case, and keeps children in the order they first appeared.
    /// </summary>
    private SubjectNode Find(string child)
    {
        if (_children.Find(known => known.Name == child) is { } known)
            return known;
        SubjectNode added = new(child);
        _children.Add(added);
        return added;
    }
}
