/*
 * Draws one saucer and the animal inside it. UFOButtonController connects the click, resets the
 * saucer and fills it, then has it opened and closed. Both movements play a sound, scale the
 * saucer and switch the open picture only when the scaling is complete; an opening can also start
 * a coroutine that blinks the outline and plays the animal's voice.
 */
using System.Collections;

namespace Brevant.Live.Service;

/// <summary>A UFO, which may hide an animal.</summary>
public class UFOButton : Component
{
    const float CloseScale = 1,
        OpenScale = 1.1f;

    /// <summary>The sounds of each animal, before and after.</summary>
    static readonly Dictionary<UfoInnerType, (SoundId.SE Begin, SoundId.SE End)> Voices = new()
    {
        [UfoInnerType.Chicken] = (SoundId.SE.UFOChickenBeguin, SoundId.SE.UFOChickenEnd),
        [UfoInnerType.Cow] = (SoundId.SE.UFOCowBeguin, SoundId.SE.UFOCowEnd),
        [UfoInnerType.Pig] = (SoundId.SE.UFOPigBeguin, SoundId.SE.UFOPigEnd),
    };

    public float m_OpenCloseAnimTime = .2f,
        m_GrowIntervalSec = .5f;

    Button m_Button;
    SceneObject m_UFOClose_Selected,
        m_UFOOpen,
        m_GrowOutLine;
    UFOAnimals m_InnerObejctIcons;

    /// <summary>
    /// Rewritten by the controller at each swap and read at the moment of a click, so a click
    /// reports the present place.
    /// </summary>
    public int CurrentPositionIndex { get; set; }
    public UfoInnerType InnerObject { get; private set; }

    /// <summary>
    /// Adds a handler at each call and removes none, so a second call would report every click
    /// twice.
    /// </summary>
    public void SetUp(Action<UFOButton> onSelect) => m_Button.Clicked += () => onSelect(this);

    public void Init()
    {
        SetSelectable(false);
        ChangeSelected(false);
        m_UFOOpen.ActiveSelf = m_GrowOutLine.ActiveSelf = false;
        Transform.LocalScale = new Vector3(CloseScale);
    }

    public void ChangeInerObject(UfoInnerType type)
    {
        InnerObject = type;
        m_InnerObejctIcons.Show(type);
    }

    public void SetSelectable(bool isSelectable) => m_Button.Interactable = isSelectable;

    public void ChangeSelected(bool isSelected) => m_UFOClose_Selected.ActiveSelf = isSelected;

    public void CloseUFO()
    {
        // Saucers that are not open stay silent and still when the controller closes the whole
        // row.
        if (!m_UFOOpen.ActiveSelf)
            return;
        SoundManager.I.PlaySe(SoundId.SE.UFOClose);
        ScaleTo(CloseScale, () => m_UFOOpen.ActiveSelf = false);
    }

    /// <summary>After a success the animal is heard.</summary>
    public void OpenUFO(bool isSuccess = false, float growSeconds = 0)
    {
        // None has no voice, so an empty saucer makes the plain opening sound even after a
        // success.
        SoundManager.I.PlaySe(
            isSuccess && Voices.TryGetValue(InnerObject, out var voice) ? voice.End : SoundId.SE.UFOOpen
        );
        ScaleTo(OpenScale, () =>
        {
            m_UFOOpen.ActiveSelf = true;
            if (growSeconds > 0)
                Run(PlayGrowOutLine(growSeconds));
        });
    }

    IEnumerator PlayGrowOutLine(float seconds)
    {
        // A round takes two intervals and is always finished: at .5 s each, 3 s give three rounds,
        // while 1.5 s give two and last 2 s.
        for (var time = 0f; time < seconds; time += 2 * m_GrowIntervalSec)
        {
            m_GrowOutLine.ActiveSelf = true;
            yield return WaitFor.Seconds(m_GrowIntervalSec);
            m_GrowOutLine.ActiveSelf = false;
            if (Voices.TryGetValue(InnerObject, out var voice))
                SoundManager.I.PlaySe(voice.Begin);
            yield return WaitFor.Seconds(m_GrowIntervalSec);
        }
    }

    void ScaleTo(float scale, Action onComplete) =>
        Transform.ScaleTo(new Vector3(scale), m_OpenCloseAnimTime).Ease(Easing.InCirc).OnComplete(onComplete);
}

/// <summary>A picture of each animal, of which one shows.</summary>
public class UFOAnimals : Component
{
    /// <summary>Icons by the animals' numbers, from 1 on.</summary>
    SceneObject[] m_Icons;

    public void Show(UfoInnerType type)
    {
        // Cow, number 2, shows the icon at index 1. None matches no index and hides them all.
        for (var i = 0; i < m_Icons.Length; i++)
            m_Icons[i].ActiveSelf = i + 1 == (int)type;
    }
}
