using System.Diagnostics.CodeAnalysis;
using Zarn.Community.Feed;
using Zarn.Community.Films;
using Zarn.Online;
using Zarn.UI.Behaviours;

namespace Zarn.Community.Posts;

/// <summary>The list of posts, which loads more while the player scrolls. When new posts come above, the player's position stays the same.</summary>
internal sealed class CommunityScroll : RowList
{
    private const float UsualGap = 24, Foot = 56, LampsHeight = 160;

    /// <summary>The kind of the last row, which shows that more posts are coming. The other kinds are those of <see cref="DataType"/>.</summary>
    private const int MoreToCome = -1;

    private readonly ICommunityManager _feed;
    private readonly AnotherTry _anotherTry;
    private readonly ScrollVideoPlayer _player;
    private FeedPosts _posts = new();
    private bool _isAsking, _isCountedAnew;
    private int _renewals;

    /// <summary>The list is empty until <see cref="Show"/> gives it the first page.</summary>
    /// <param name="services">What posts need.</param>
    /// <param name="follow">Follows the link of a post.</param>
    [SetsRequiredMembers]
    public CommunityScroll(CommunityServices services, Action<CommunityItemData> follow)
    {
        _feed = services.Feed;
        _anotherTry = Add(new AnotherTry(AskForNext));
        _player = Add(new ScrollVideoPlayer(this, services.Films));
        (Gap, BottomPadding) = (UsualGap, Foot);
        KindOf = index => index < _posts.Count ? (int)_posts[index].Visual : MoreToCome;
        Make = kind => kind switch
        {
            MoreToCome => new Element { Height = LampsHeight, Children = [Lamps.InRow()] },
            (int)DataType.None => new Element(),
            _ => new CommunityItem((DataType)kind, services, _player, follow),
        };
        Fill = (view, index) => (view as CommunityItem)?.Setup(_posts[index]);
        Scrolled += _ => AskForNext();
    }

    private int RowCount => _posts.Count + (_posts.HasMore ? 1 : 0);

    /// <summary>Requests the first page. From then on the league counts pages from its newest post, even if the answer is lost.</summary>
    public Task<OnlineAsyncResult<CommunityPage>> FetchFirst(CancellationToken gone)
    {
        _isCountedAnew = true;
        _renewals++;
        return _feed.RequestPage(0, gone);
    }

    /// <summary>Shows a first page that was just loaded. False when there are no posts.</summary>
    /// <param name="first">The page.</param>
    /// <param name="isOther">Whether it replaces the posts that are shown, because the player wants others.</param>
    public bool Show(CommunityPage first, bool isOther)
    {
        // Only a player at the top who watches no film is taken to the new posts; all others stay where they are.
        bool staysAtTop = Offset.Y <= 0 && !_player.IsInUse;
        _isCountedAnew = false;
        if (isOther)
            _posts = new FeedPosts();
        if (_posts.Renew(first) is { } above)
        {
            Insert(0, above);
            Recount(RowCount);
            if (staysAtTop)
                SnapToTop();
        }
        else
        {
            Count = RowCount;
        }
        AskForNext();
        return _posts.Count > 0;
    }

    /// <summary>Scrolls back to the top, and removes all posts but the first page.</summary>
    public void GoBack()
    {
        _renewals++;
        _posts.Shorten();
        Recount(RowCount);
        SnapToTop();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        AskForNext();
    }

    protected override void OnResized()
    {
        base.OnResized();
        AskForNext();
    }

    private void AskForNext()
    {
        if (!_isAsking && !_anotherTry.IsWaiting && _posts.HasMore && Height > 0 && RowsInView.Last >= _posts.Count - NewsToolConfig.PageLoadThreshold)
            Forget(Ask());
    }

    private async Task Ask()
    {
        _isAsking = true;
        int renewals = _renewals;
        bool isFirst = _isCountedAnew;
        OnlineAsyncResult<CommunityPage> next = await _feed.RequestPage(isFirst ? 0 : _posts.NextPage, Gone);
        // The answer may come in the same frame in which the list is destroyed.
        if (!Exists)
            return;
        _isAsking = false;
        if (next.Failed)
        {
            _anotherTry.Later();
            return;
        }
        _anotherTry.Succeeded();
        // If the first page was requested meanwhile, this answer is counted from an older post and is dropped.
        if (renewals == _renewals && isFirst)
        {
            Show(next.Result, isOther: false);
        }
        else if (renewals == _renewals)
        {
            _posts.Append(next.Result);
            Recount(RowCount);
        }
        AskForNext();
    }
}
