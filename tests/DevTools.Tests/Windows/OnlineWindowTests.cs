using Zarn.DevTools.Windows.Online;
using Zarn.DevTools.Windows.Online.Events;

namespace Zarn.DevTools.Tests.Windows;

public sealed class OnlineWindowTests
{
    private const string First = "30c30850-1363-410b-a981-212547b6d1f5", Second = "6ae611ff-82a9-4e28-8de9-5c0b881fe341";

    [Theory]
    [InlineData("", "")]
    [InlineData(",,", "")]
    [InlineData("half typed, " + Second, Second)]
    [InlineData(" " + First + " ,{" + Second + "}", First + "," + Second)]
    public void What_is_no_id_asks_for_nobody(string typed, string ids) => Assert.Equal(ids, string.Join(',', ProfileIdsField.Read(typed)));

    [Fact]
    public void Live_subjects_stand_together_by_how_they_begin()
    {
        SubjectNode root = SubjectNode.TreeOf(["/a.b", "/a/c.d", "alone", "/a.b"]);
        Assert.Equal("a(b()c(d()))alone()", Write(root));

        static string Write(SubjectNode node) => string.Concat(node.Children.Select(static child => $"{child.Name}({Write(child)})"));
    }
}
