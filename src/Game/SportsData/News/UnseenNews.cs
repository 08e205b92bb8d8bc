using Zarn.SportsData.Athletes;

namespace Zarn.SportsData.News;

/// <summary>Marks the news tab of the main menu while there are news that the player hasn't seen.</summary>
public sealed class UnseenNews : Behaviour, IReturnedTo
{
    private readonly IContentManager _content;

    /// <summary>Add it to the main menu.</summary>
    public UnseenNews(IContentManager content)
    {
        _content = content;
        Follow(content.LatestLeagueNews, Mark);
    }

    protected override void OnEnabled() => ReturnedTo();

    public void ReturnedTo() => Forget(_content.FetchLeagueNews(Gone));

    private void Mark(PlayerNewsList list) => ((MainMenu)Owner).Mark(MainMenuSubMenus.News, SeenNews.HasNewer(list) ? Badge.Dot : 0);
}
