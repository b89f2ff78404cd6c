using System.Collections;
using Quorix.UGUIExtension;

namespace Brevant;

/// <summary>Over the large view of the robot: only the way back.</summary>
public class UIMapCustomZoomUp : AppStackableUI<UIMapCustomZoomUp.Param>
{
    public const string AssetPath = "UI/UIMapCustomZoomUp";

    public class Param : UIStacker.DefaultParam
    {
        public Action? OnClose;
    }

    Button m_CloseButton;

    /// <summary>Two fingers change the size of the robot.</summary>
    public override bool GetMultiTouchBlockSetting() => false;

    protected override IEnumerator OnOpen(Param? param)
    {
        m_CloseButton.Clicked += () => m_Param.OnClose?.Invoke();
        yield break;
    }

    protected override void OnBackKey() => m_Param.OnClose?.Invoke();
}
