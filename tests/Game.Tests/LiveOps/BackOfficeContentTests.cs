/*
 * Checks the content that the back office serves: inbox messages, parameters and the references
 * that link them to pictures or items. The first test talks to a played online service through
 * OnlinePlay, step by step, as each answer depends on the calls before it. The others read and
 * write references and JSON without any service. Small private records and a converter at the end
 * give the JSON something to be read into.
 */
using System.Text.Json;
using System.Text.Json.Serialization;
using Zarn.Core.Json;
using Zarn.DevTools.Toolbox.BackOffice;
using Zarn.DevTools.Toolbox.BackOffice.Inbox;
using Zarn.DevTools.Toolbox.BackOffice.Parameters;
using Zarn.Game.Tests.Online;
using Zarn.Online;

namespace Zarn.Game.Tests.LiveOps;

public sealed class BackOfficeContentTests
{
    [Fact]
    public void The_inbox_has_a_welcome_that_is_read_once_and_the_sample_parameter_has_its_references()
    {
        using OnlinePlay play = new();
        play.ComeIn();
        FenwoldMessageManager inbox = new(OnlineSDK.Instance);
        TestMessage welcome = Assert.Single(play.Wait(inbox.GetUnreadMessages(default)).Result!);
        Assert.False(string.IsNullOrEmpty(welcome.Title) || string.IsNullOrEmpty(welcome.Body) || welcome.IsRead);
        // Reading moves the message from one list to the other, and marking it unread brings it
        // back.
        play.Wait(inbox.MarkMessageAsRead(welcome.RefMessage, default));
        Assert.Empty(play.Wait(inbox.GetUnreadMessages(default)).Result!);
        Assert.True(Assert.Single(play.Wait(inbox.GetReadMessages(default)).Result!).IsRead);
        play.Wait(inbox.MarkMessageAsUnread(welcome.RefMessage, default));
        Assert.Single(play.Wait(inbox.GetUnreadMessages(default)).Result!);
        // From here on the service refuses message calls, so this has to come after all other
        // inbox steps.
        play.League.Disturbances.Refuse("message/me");
        Assert.True(play.Wait(inbox.GetUnreadMessages(default)).Failed);

        LiveOperatablesManager parameters = new(OnlineSDK.Instance);
        // Nothing is known before the refresh, and asking early gives null instead of failing.
        Assert.Null(parameters.Get<DemoOperatable>());
        play.Wait(parameters.RefreshAllAsync(default));
        Assert.Equal("x-item", parameters.Get<DemoOperatable>()!.Item!.ReferenceType);
        string known = "6ae611ff-82a9-4e28-8de9-5c0b881fe341";
        // The unknown id is dropped from the answer without spoiling the known one.
        Assert.Equal([known], play.Wait(parameters.SyncParametersAsync([known, "unknown"], withSegmentCompute: false)).Result!.Select(static parameter => parameter.Id));
        Assert.Contains("/v2/spaces/", play.Online.Urls.GetBaseUrl(2), StringComparison.Ordinal);
    }

    /// <summary>
    /// Reading and writing must cancel out. The escaped %26 has to survive, because a bare &amp; in
    /// refId would begin the next part of the query.
    /// </summary>
    [Theory]
    [InlineData("x-image://fenwold?refId=a&dataId=b", null)]
    [InlineData("x-item://fenwold?refId=a%26c&dataId=b&subDataId=d&version=2", "x-item")]
    public void A_reference_is_read_as_it_is_written(string text, string? type) => Assert.Equal(text, $"{FenwoldReference.Parse(text, type)}");

    [Fact]
    public void A_reference_may_lead_elsewhere_and_a_member_may_hold_what_it_leads_to()
    {
        FenwoldReference reference = FenwoldReference.Parse(new Uri("x-image://elsewhere?refId=a&dataId=b&version=%20"));
        // The other host is accepted from a Uri, yet the text is written with fenwold. The blank
        // version and the blank SubDataId are both left out.
        Assert.Equal("x-image://fenwold?refId=a&dataId=b", $"{reference with { SubDataId = " " }}");
        // Card takes 9 from dataId, and null leaves Other at 0.
        Assert.Equal(new Shown(9, 0), JsonHelper.ParseJson<Shown>("""{"Card":"x-item://fenwold?refId=cards&dataId=9","Other":null}"""));
    }

    [Theory]
    [InlineData("x-image://elsewhere?refId=a&dataId=b", null)]
    [InlineData("fenwold", null)]
    [InlineData("x-image://fenwold?refId=a", null)]
    [InlineData("x-image://fenwold?refId=%20&dataId=b", null)]
    [InlineData("x-image://fenwold?refId=a&dataId=b", "x-offer")]
    public void An_invalid_reference_is_refused(string text, string? type)
    {
        Assert.Throws<FormatException>(() => FenwoldReference.Parse(text, type));
        // TryGetReference is less strict than Parse: it accepts the rows with a missing or blank
        // part, as long as the host is fenwold.
        Assert.Equal(text.Contains("://fenwold", StringComparison.Ordinal), FenwoldReference.TryGetReference(text, out _));
        // The last row is wrong only for its type, which JSON does not give, so "?" takes its
        // place.
        Assert.Throws<JsonException>(() => JsonHelper.ParseJson<FenwoldReference>($"\"{(type is null ? text : "?")}\""));
    }

    [Fact]
    public void Unreadable_parts_of_a_message_are_left_out()
    {
        MessageExtended message = JsonHelper.ParseJson<MessageExtended>("""{"Id":"a","Status":"Read","Title":{"odd":true},"Body":"Hello"}""")!;
        // Only the entry "two" is lost. The rest of the list and the name beside it stay.
        Assert.Equal("{\"Items\":[1,3],\"Name\":\"Week 7\"}", JsonHelper.ToJson(
            JsonDocument.Parse("""{"Shelf":{"Items":[1,"two",3],"Name":"Week 7"}}""").RootElement.Clone<Room>(ignoreError: true).Shelf));
        // The title is an object instead of a text and becomes empty, while the body is kept.
        Assert.Equal(("a", "", "Hello", MessageStatus.Read), (message.As<DemoInboxMessage>().Id, message.As<DemoInboxMessage>().Title, message.As<DemoInboxMessage>().Body, message.Status));
    }

    private sealed record Shown([property: JsonConverter(typeof(NumberOfCard))] int Card, [property: JsonConverter(typeof(NumberOfCard))] int Other);

    private sealed class NumberOfCard : FenwoldReferenceConverter<int>
    {
        protected override int GetResult(FenwoldReference reference) => int.Parse(reference.DataId);
    }

    private sealed record Room(Shelf Shelf);

    private sealed record Shelf(IReadOnlyList<int> Items, string Name);
}
