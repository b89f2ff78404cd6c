/*
 * Slides a panel with a caution or a danger sign in and out. Init builds the slide that the other
 * methods move, so it has to come first. PlayCaution and PlayDanger share Play, and OnChangeLeg
 * chooses between them and Hide when the robot gets other legs.
 */
using Brevant;
using Brevant.Net;

/// <summary>Warns of ground that the robot's legs can't cross.</summary>
public class UIMapMoveAlert : Component
{
    Box m_SliderRoot;
    SceneObject m_CautionRoot;
    SceneObject m_DangerRoot;
    ImageBundleHelper m_CautionIconHelper;
    ImageBundleHelper m_DangerIconHelper;
    UIMapSlide m_Slide;

    public void Init(Equipment? leg)
    {
        var away = new Vector3(m_CautionRoot.Get<Box>()!.Size.X, 0, 0);
        // The shown place is read before Park moves the root; the hidden one lies one sign's width
        // to the right.
        m_Slide = new UIMapSlide(m_SliderRoot, m_SliderRoot.LocalPosition, m_SliderRoot.LocalPosition + away);
        m_Slide.Park();
        LoadIcon(leg);
    }

    void LoadIcon(Equipment? leg)
    {
        if (leg is null)
            return;
        foreach (var icon in (ImageBundleHelper[])[m_CautionIconHelper, m_DangerIconHelper])
            icon.Load(Equipment.GetEquipmentIconPath(EquipmentType.Leg)!, leg.ModelId.ToString());
    }

    public void PlayCaution() => Play(m_CautionRoot, m_DangerRoot);

    public void PlayDanger() => Play(m_DangerRoot, m_CautionRoot);

    void Play(SceneObject shown, SceneObject other)
    {
        void Change()
        {
            shown.ActiveSelf = true;
            other.ActiveSelf = false;
            m_Slide.Slide(true);
        }

        // If the other sign is up, the panel slides out first and the signs are swapped in the
        // callback, out of sight.
        if (other.Active)
            m_Slide.Slide(false, Change);
        else
            Change();
    }

    /// <summary>
    /// The signs go off only in the callback, so they stay visible on the way out.
    /// </summary>
    public void Hide() => m_Slide.Slide(false, () => m_CautionRoot.ActiveSelf = m_DangerRoot.ActiveSelf = false);

    public void HideAll()
    {
        if (m_CautionRoot.Active || m_DangerRoot.Active)
            Hide();
    }

    public void OnChangeLeg(MapPlayerEventCheck.ChangeLegParam change)
    {
        // Danger is tested first, so it wins when both flags are set.
        if (change.IsDanger)
            PlayDanger();
        else if (change.IsAlert)
            PlayCaution();
        else
            Hide();
        LoadIcon(change.LegEquipment);
    }
}
