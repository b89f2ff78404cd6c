/*
 * Draws the user's stamina as a row of ten images that hangs over a place in the world. Init must
 * fill the image array before UpdateGauge first draws. Position and content are updated
 * separately: UpdateGaugePosition places the gauge, while UpdateGauge reads the amount from
 * UserManager and redraws only after a change.
 */
using Brevant;

/// <summary>Ten steps of strength over the robot: green, then yellow, then red.</summary>
public class UI3DMapStamina : Component
{
    public const string AssetPath = "UI3D/UI3DMapStamina";

    const float RateGreen = 0.7f,
        RateYellow = 0.2f;

    Box m_RectTransform;
    Box m_Root;
    Box m_GaugeRoot;
    Sprite m_MeterGreenSpriteRef;
    Sprite m_MeterYellowSpriteRef;
    Sprite m_MeterRedSpriteRef;
    readonly Image[] m_StaminaMeters = new Image[10];
    /// <summary>
    /// No real amount is -1, so the first UpdateGauge gets past the comparison and draws.
    /// </summary>
    int m_OldRecoveryMax = -1,
        m_OldAmount = -1;

    public void Init()
    {
        for (var i = 0; i < m_StaminaMeters.Length; i++)
            m_StaminaMeters[i] = m_GaugeRoot.Object.Find("Stamina" + i)!.Get<Image>()!;
    }

    /// <summary>Hangs the gauge above a place of the world, and hides it while the camera looks elsewhere.</summary>
    public void UpdateGaugePosition(Vector3 place, Camera camera)
    {
        m_Root.Object.ActiveSelf = m_RectTransform.Locate(place, camera, out var at);
        m_Root.LocalPosition = new Vector3(at, 0);
    }

    public void UpdateGauge()
    {
        var stamina = UserManager.I.UserDataSet!.Stamina!;
        if (stamina.Limit == m_OldRecoveryMax && stamina.Amount == m_OldAmount)
            return;
        m_OldRecoveryMax = stamina.Limit;
        m_OldAmount = stamina.Amount;
        // Without the cast, whole-number division would turn 45 of 100 into 0.
        var rate = (float)stamina.Amount / stamina.Limit;
        // A rate of 0.45 lights 4 + 1 = 5 steps; only 0 or less lights none.
        var lit = rate <= 0 ? 0 : (int)(rate * m_StaminaMeters.Length) + 1;
        // Both limits are exclusive: 70 of 100 is already yellow.
        var sprite =
            rate > RateGreen ? m_MeterGreenSpriteRef
            : rate > RateYellow ? m_MeterYellowSpriteRef
            : m_MeterRedSpriteRef;
        for (var i = 0; i < m_StaminaMeters.Length; i++)
        {
            m_StaminaMeters[i].Sprite = sprite;
            m_StaminaMeters[i].Object.ActiveSelf = i < lit;
        }
    }
}
