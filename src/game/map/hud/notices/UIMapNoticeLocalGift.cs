using Quorix;

/// <summary>Tells that all gifts of a part of the country have been found.</summary>
public class UIMapNoticeLocalGift : UIMapNoticeBase
{
    Text m_LocalName;

    public class Param : BaseParam
    {
        public string AreaName = "";
    }

    public static UIMapNoticeLocalGift Initialize(SceneObject banner, Param param, Future<bool>? future)
    {
        var view = banner.Get<UIMapNoticeLocalGift>()!;
        view.Setup(param, future);
        view.m_LocalName.Value = param.AreaName;
        return view;
    }
}
