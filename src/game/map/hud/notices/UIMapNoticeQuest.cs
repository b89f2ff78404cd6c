/*
 * Fills a row of category icons from the numbers in the notification, and dispatches `Finish` once
 * the base class has slid the banner out.
 */
using Quorix;
using Quorix.SimpleEvent;

/// <summary>Tells that there are new quests, and of which kinds.</summary>
public class UIMapNoticeQuest : UIMapNoticeBase
{
    public enum Event
    {
        Finish = 0,
    }

    const int IconSize = 44,
        SmallIconSize = 40;

    readonly List<UIMapQuestCategoryIcon> m_Icons = [];
    Grid m_GridLayoutGroup;
    SceneObject m_AndMoreIcon;

    [NonSerialized]
    IDispatcher m_Dispatcher;

    public class Param : BaseParam
    {
        public IDispatcher Dispatcher;
    }

    public static UIMapNoticeQuest Initialize(SceneObject banner, Param param, Future<bool>? future)
    {
        var view = banner.Get<UIMapNoticeQuest>()!;
        view.m_Dispatcher = param.Dispatcher;
        view.Setup(param, future);
        view.ShowCategories(param.Notify.Params);
        return view;
    }

    void ShowCategories(int[] categories)
    {
        // The number of icons in the banner is the limit. With 4 icons and 6 categories, the first
        // 4 show in smaller cells beside the sign for more; with 2 categories, the other 2 icons
        // are hidden.
        var isMore = categories.Length > m_Icons.Count;
        m_AndMoreIcon.ActiveSelf = isMore;
        m_GridLayoutGroup.CellSize = new Vector2(isMore ? SmallIconSize : IconSize);
        for (var i = 0; i < m_Icons.Count; i++)
        {
            m_Icons[i].Object.ActiveSelf = i < categories.Length;
            if (i < categories.Length)
                m_Icons[i].Setup(categories[i]);
        }
    }

    /// <summary>
    /// The base class calls this after the future has succeeded and before it destroys the banner.
    /// </summary>
    protected override void OnHideComplete() => m_Dispatcher.Dispatch(Event.Finish);
}
