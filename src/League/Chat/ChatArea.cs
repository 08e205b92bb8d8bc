using Zarn.League.Hosting;

namespace Zarn.League.Chat;

/// <summary>The clubs' chats, for members only: a websocket for what is said now, and a route for what was said before.</summary>
internal sealed class ChatArea(ChatRoom room, LeagueClock clock) : IArea
{
    private const int MostAtOnce = 100;

    public string Tables => ChatBook.Tables;

    public void Map(Routes routes)
    {
        routes.Backend("chat").Socket(
            "chat/{clanId}",
            (call, socket) => room.Welcome(call, call.PathId("clanId"), new Conversation(socket, call.Load, clock)),
            (call, db) => room.Admit(db, call.ProfileId, call.PathId("clanId")));
        routes.Backend("chathistory").Get("history/clans/{clanId}", (call, db) =>
        {
            Guid clan = call.PathId("clanId");
            room.Admit(db, call.ProfileId, clan);
            return ChatBook.Read(db, clan, call.QueryNumber("start", ChatBook.Newest(db, clan)), Math.Clamp(call.QueryNumber("take", MostAtOnce), 1, MostAtOnce));
        });
    }
}
