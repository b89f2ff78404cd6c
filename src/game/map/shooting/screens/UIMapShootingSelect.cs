using System.Collections;
using Brevant;
using Quorix.UGUIExtension;

public class UIMapShootingSelectParam : UIStacker.DefaultParam
{
    public Action? OnGyro,
        OnAR;
}

/// <summary>Where a battle is fought: in the town, or in the device's own camera picture.</summary>
public class UIMapShootingSelect : AppStackableUI<UIMapShootingSelectParam>
{
    public const string AssetPath = "UI/UIMapShootingSelect";

    Button m_GyroButton;
    Button m_ARButton;

    [NonSerialized]
    Action? m_OnGyro;

    protected override IEnumerator OnOpen(UIMapShootingSelectParam? param)
    {
        m_OnGyro = param!.OnGyro;
        m_GyroButton.Clicked += () => m_OnGyro?.Invoke();
        m_ARButton.Clicked += () => param.OnAR?.Invoke();
        yield break;
    }

    /// <summary>A player who doesn't choose fights in the town.</summary>
    protected override void OnBackKey() => m_OnGyro?.Invoke();
}
