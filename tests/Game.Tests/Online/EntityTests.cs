using System.Text.Json;
using Zarn.Online;
using Zarn.Online.Datas;
using Zarn.Online.Entities;
using Zarn.Online.Requests;
using Zarn.Online.Sdk;

namespace Zarn.Game.Tests.Online;

public sealed class EntityTests
{
    [Fact]
    public void Pages_are_read_to_the_end_or_not_at_all()
    {
        using OnlinePlay play = new();
        play.SignIn();
        OnlineAsyncResult<List<SpaceEntity<JsonElement>>> Search(ResultRange? range) => play.Wait(play.Online.Get<IEntityManager>()
            .RequestSpaceEntity<JsonElement>(new SearchFilter { Tags = ["boot_config"] }, new OnlineCache(ECacheName.DeckScoresLive), range));

        List<Guid> all = [.. Search(null).Result!.Select(entity => entity.EntityId)];
        Assert.True(all.Count > 2);
        Assert.Equal(all, Search(new ResultRange(0, 2)).Result!.Select(entity => entity.EntityId));
        Assert.Equal(all, Search(new ResultRange(0, 0)).Result!.Select(entity => entity.EntityId));

        play.League.Disturbances.Refuse("/entities", status: 404);
        Assert.True(Search(new ResultRange(0, 2)).Failed);
    }
}
