using System.Collections;
using Quorix.FutureEx;
using Quorix.UGUIExtension;

namespace Brevant;

/// <summary>The background of a story's scene. It can also darken the whole screen but for one thing, which the player is to look at or to press.</summary>
public class UIEventBg : AppStackableUI<UIEventBg.Param>
{
    public const string AssetPath = "UI/UIEventBg";
    const string CircleEffect = "Tutorial/Effect/TutorialCircleEffect",
        RectEffect = "Tutorial/Effect/TutorialSquareEffect";
    const int EffectOrder = 2995;

    public class Param : UIStacker.DefaultParam;

    static UIEventBg? s_Latest;

    /// <summary>True while a story has its own shade over the screen, out of which it can lift the button that it explains.</summary>
    public static bool IsOpen => s_Latest.Exists();

    Camera m_Camera;

    public Camera Camera => m_Camera;
    Image m_Image;
    SceneObject m_Focus;
    Button m_FocusButton;
    ButtonSound m_FocusButtonSound;
    OuterFillImage m_FocusFill;
    Image m_FocusRim;
    Sprite m_CircleRim;
    Sprite m_RectRim;
    Box m_CircleEffectRoot;
    Box m_RectEffectRoot;
    Action? m_OnPush;

    protected override IEnumerator OnOpen(Param? param)
    {
        s_Latest = this;
        m_FocusButton.Clicked += OnPushButton;
        LoadEffect();
        ActiveFocus(false);
        SetFocusButton(false, ButtonSound.SoundType.Ok, null);
        yield break;
    }

    /// <summary>The back key doesn't close what stands behind.</summary>
    protected override void OnBackKey() { }

    /// <summary>A null sprite clears the background. `delay` is the number of seconds until the sprite appears.</summary>
    public void SetBg(Sprite? sprite, float delay)
    {
        m_Image.Sprite = sprite;
        m_Image.Object.ActiveSelf = sprite is not null;
        m_Image.Color = delay > 0 || sprite is null ? Color.Clear : Color.White;
        if (delay > 0 && sprite is not null)
            Run(ShowLater(sprite, delay));
    }

    IEnumerator ShowLater(Sprite sprite, float delay)
    {
        yield return WaitFor.Seconds(delay);
        if (m_Image.Sprite == sprite)
            m_Image.Color = Color.White;
    }

    /// <summary>Returns a callback that restores the current picture when the player steps back.</summary>
    public Action<bool> GetChangeBackCondition()
    {
        var sprite = m_Image.Object.ActiveSelf ? m_Image.Sprite : null;
        return isRestart =>
        {
            if (!isRestart && this.Exists())
                SetBg(sprite, 0);
        };
    }

    public void ActiveFocus(bool isActive) => m_Focus.ActiveSelf = isActive;

    public void SetFocus(Vector3 position, Vector2 size, float scale)
    {
        m_FocusFill.SetPos(position);
        m_FocusFill.SetSize(size);
        m_FocusFill.SetScale(scale);
        m_FocusFill.Apply();
        m_CircleEffectRoot.Size = m_RectEffectRoot.Size = size;
    }

    /// <summary>The position on this canvas that covers an object of another canvas.</summary>
    public Vector3 PlaceOf(SceneObject thing)
    {
        var camera = thing.GetInParents<Canvas>(inactiveToo: true)?.Root.Camera;
        if (camera is null)
            return thing.Transform.Position;
        var middle = thing.Transform is Box box
            ? box.PointToWorld(new Vector3(box.Rect.Center, 0))
            : thing.Transform.Position;
        return m_Camera.ScreenToWorld(camera.WorldToScreen(middle));
    }

    public void SetFocusCircle(bool isCircle)
    {
        m_FocusRim.Sprite = isCircle ? m_CircleRim : m_RectRim;
        m_CircleEffectRoot.Object.ActiveSelf = isCircle;
        m_RectEffectRoot.Object.ActiveSelf = !isCircle;
    }

    public void SetFocusButton(bool interactable, ButtonSound.SoundType sound, Action? onPush)
    {
        m_FocusButton.Interactable = interactable;
        m_FocusButtonSound.SetType(sound);
        m_OnPush = onPush;
    }

    public void OnPushButton() => m_OnPush?.Invoke();

    void LoadEffect()
    {
        LoadEffect(CircleEffect, m_CircleEffectRoot.Object);
        LoadEffect(RectEffect, m_RectEffectRoot.Object);
    }

    void LoadEffect(string path, SceneObject root) =>
        EventAssets
            .Load<SceneObject>(path)
            .ObserveSuccess(template =>
            {
                if (template is null || !root.Exists())
                    return;
                var effect = template.Copy(root);
                // else the camera of this screen doesn't see it
                effect.SetLayer(root.Layer, true);
                OverrideOrder(effect);
            });

    void OverrideOrder(SceneObject effect)
    {
        foreach (var group in effect.GetAllInChildren<SortingGroup>(inactiveToo: true))
            group.SortingOrder = EffectOrder;
    }

    protected override void OnDestroyed() => m_Image.Sprite = null;
}
