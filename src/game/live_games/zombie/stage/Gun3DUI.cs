/*
 * Puts a bullet counter on a weapon in the scene. `Show` finds the toy by name, reuses the counter
 * below it or creates one from the prefab, and then writes the count. `Initialize` sets a
 * counter's first state, with the user's info hidden until `SetUserInfo` fills it.
 */
using Quorix;

namespace Brevant.Share.Zombie;

/// <summary>The counter on a gun: what it has left to shoot with, and whose it is.</summary>
public class Gun3DUI : Component
{
    const string AssetPath = "Prefabs/Gun3DUI";
    static readonly Color Empty = new(1, 0, 0);

    Text m_BulletCountText;
    SceneObject m_MagazineObj;
    Text m_MagazineCountText;
    SceneObject m_UserInfo;
    UIWebRequestImage m_UserIcon;
    Text m_UserName;
    Color MagazineCountColor = new(1, .8f, 0);

    /// <summary>Shows the bullets on the toy of that number, while somebody on the stage holds one.</summary>
    public static void Show(int toy, int bullets)
    {
        // Weapon 5 looks for `Toy5`; when there is no such object, nothing is shown.
        if (SceneObject.FindByName($"Toy{toy}") is not { } held)
            return;
        // The new counter is placed under the toy, where the next call finds it instead of adding
        // a second one.
        if (held.GetInChildren<Gun3DUI>() is not { } counter)
        {
            counter = ResourcesUtility.Instantiate(AssetPath, held.Transform).Get<Gun3DUI>()!;
            counter.Initialize(bullets, showMagazine: false);
        }
        counter.SetBulletCount(bullets, bullets);
    }

    public void Initialize(int maximum, bool showMagazine)
    {
        SetBulletCount(maximum, maximum);
        m_MagazineObj.ActiveSelf = showMagazine;
        m_UserInfo.ActiveSelf = false;
    }

    public void SetBulletCount(int bullets, int maximum) => Write(m_BulletCountText, bullets, Color.White);

    public void SetMagazineCount(int count) => Write(m_MagazineCountText, count, MagazineCountColor);

    public void SetUserInfo(string iconPath, string name)
    {
        m_UserInfo.ActiveSelf = true;
        m_UserName.Value = name;
        m_UserIcon.DownloadAndApplyImage(WebRequestImage.RestoreUserIconUrl(iconPath));
    }

    static void Write(Text text, int count, Color color)
    {
        text.Value = $"{count}";
        // A count of 0 or less is written in red, and from 1 on in the caller's colour.
        text.Color = count < 1 ? Empty : color;
    }
}
