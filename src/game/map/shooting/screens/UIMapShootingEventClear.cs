using System.Collections;
using Brevant;
using Brevant.Net;
using Quorix.UGUIExtension;

/// The player's place among all who beat a boss of a few days.
public class UIMapShootingEventClear : AppStackableUI<UIMapShootingEventClear.Param>
{
    public class Param : UIStacker.DefaultParam
    {
        public string EventName = "",
            LocationName = "";
        public int MyRank,
            AllRank;
        public CommonItem[] DropItem = [];
        public Action OnComplete;
    }

    public const string AssetPath = "UI/UIMapShootingEventClear";

    Text m_EventName;
    Text m_LocationName;
    Text m_MyRank;
    Text m_AllRank;
    Text m_Items;
    Button m_CloseButton;

    [NonSerialized]
    Action? m_OnComplete;

    protected override IEnumerator OnOpen(Param? param)
    {
        m_EventName.Value = param!.EventName;
        m_LocationName.Value = param.LocationName;
        m_MyRank.Value = $"{param.MyRank}";
        m_AllRank.Value = $"/{param.AllRank}人中";
        m_Items.Value = string.Join('\n', param.DropItem.Select(item => $"{item.Name} ×{item.Amount}"));
        m_OnComplete = param.OnComplete;
        m_CloseButton.Clicked += Close;
        yield break;
    }

    void Close()
    {
        m_OnComplete?.Invoke();
        m_OnComplete = null;
    }

    protected override void OnBackKey() => Close();
}
