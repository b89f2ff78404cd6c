using Quorix.SimpleEvent;

namespace Brevant.Live.Service;

/// <summary>The figure that catches the objects. It follows the slider, and is stunned for a moment when a satellite hits it.</summary>
public class MeteoPlayerUI : Component
{
    const float DamageStateTime = .8f;

    Slider m_Slider;
    Box m_Body;
    SceneObject m_DamageObject;

    public void Setup(IDispatcher dispatcher) =>
        m_Slider.Changed += _ => dispatcher.Dispatch(MeteoService.ReceivedEvent.OnSliderValueChange);

    public bool Catches(MeteoItemUI item) => m_Slider.Interactable && m_Body.Touches(item.Body);

    public void OnCrash(MeteoItem type)
    {
        if (type != MeteoItem.Sub)
            return;
        SoundManager.I.PlaySe(SoundId.SE.MeteoDamage);
        SetDamaged(true);
        m_Body.Shake(new Vector3(16, 0, 0), DamageStateTime);
        Tween.Call(DamageStateTime, () => SetDamaged(false), this);
    }

    void SetDamaged(bool isDamaged)
    {
        m_Slider.Interactable = !isDamaged;
        m_DamageObject.ActiveSelf = isDamaged;
    }
}
