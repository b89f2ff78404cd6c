using Quorix.SimpleEvent;

namespace Brevant.Live.Service;

/// <summary>The row of saucers. Each place keeps its number, whichever saucer hovers there.</summary>
public class UFOButtonController : Component
{
    const float MoveVolume = .3f;

    public float m_UFOInOutMoveSec = .3f;

    /// <summary>The UFOs by the places where they are now.</summary>
    UFOButton[] m_UFOButtons;
    Box[] m_UFOInSidePositions,
        m_UFOOutSidePositions;

    [NonSerialized]
    IDispatcher m_Dispatcher;

    /// <summary>Two places whose saucers change, for how long, and how high it sounds.</summary>
    public record ReplaceAnimationParam(int Choise1, int Choise2, float Duration, float Se_pitch);

    public enum Event
    {
        ClickUfo = 0,
    }

    public void SetDispatcher(IDispatcher dispatcher)
    {
        (m_Dispatcher = dispatcher).Bind(this);
        foreach (var ufo in m_UFOButtons)
            ufo.SetUp(clicked => m_Dispatcher.Dispatch(Event.ClickUfo, clicked.CurrentPositionIndex));
        AllUFOInit();
    }

    public void SetUp(UfoInnerType[] animals)
    {
        AllUFOInit();
        for (var i = 0; i < m_UFOButtons.Length; i++)
            m_UFOButtons[i].ChangeInerObject(animals[i]);
    }

    void AllUFOInit()
    {
        for (var i = 0; i < m_UFOButtons.Length; i++)
        {
            m_UFOButtons[i].CurrentPositionIndex = i;
            m_UFOButtons[i].Transform.LocalPosition = m_UFOInSidePositions[i].LocalPosition;
            m_UFOButtons[i].Init();
        }
    }

    /// <summary>The UFOs fly away, and come back closed.</summary>
    public void Refresh()
    {
        SoundManager.I.PlaySe(SoundId.SE.UFOMoveOut);
        MoveTo(m_UFOOutSidePositions);
        Tween.Call(
            2 * m_UFOInOutMoveSec,
            () =>
            {
                foreach (var ufo in m_UFOButtons)
                    ufo.Init();
                SoundManager.I.PlaySe(SoundId.SE.UFOMoveIn);
                MoveTo(m_UFOInSidePositions);
            },
            this
        );
    }

    void MoveTo(Box[] places)
    {
        for (var i = 0; i < m_UFOButtons.Length; i++)
            m_UFOButtons[i].Transform.MoveTo(places[i].LocalPosition, m_UFOInOutMoveSec).Ease(Easing.InOutCubic);
    }

    public void CloseAllUFO()
    {
        foreach (var ufo in m_UFOButtons)
            ufo.CloseUFO();
    }

    public void ChangeSelectable(bool isSelectable)
    {
        foreach (var ufo in m_UFOButtons)
            ufo.SetSelectable(isSelectable);
    }

    public void UfoListAction(IEnumerable<int> places, Action<UFOButton> action)
    {
        foreach (var place in places.Order())
            action(m_UFOButtons[place]);
    }

    [EventHandler(UFOService.Event.AddSelect)]
    void ChangeUfoSelected(int place) => Select(place, true);

    [EventHandler(UFOService.Event.RemoveSelect)]
    void ChangeUfoDeselected(int place) => Select(place, false);

    void Select(int place, bool isSelected)
    {
        SoundManager.I.PlaySe(SoundId.SE.UFOGrow);
        m_UFOButtons[place].ChangeSelected(isSelected);
    }

    /// <summary>Swaps two saucers. Which one is where is clear at once, since the next change may begin in the frame in which this one ends.</summary>
    [EventHandler(UFOService.Event.Replace)]
    void PlayReplace(ReplaceAnimationParam swap)
    {
        var (one, other) = (swap.Choise1, swap.Choise2);
        SoundManager.I.PlaySe(SoundId.SE.LiveCount, volume: MoveVolume, pitch: swap.Se_pitch);
        (m_UFOButtons[one], m_UFOButtons[other]) = (m_UFOButtons[other], m_UFOButtons[one]);
        var (first, second) = (m_UFOButtons[one].Object, m_UFOButtons[other].Object);
        Tween.Call(swap.Duration, () => UFOSiblingReplase(first, second), this);
        foreach (var place in new[] { one, other })
        {
            m_UFOButtons[place].CurrentPositionIndex = place;
            Move(m_UFOButtons[place].Transform, m_UFOInSidePositions[place].LocalPosition, swap.Duration / 2);
        }
    }

    /// <summary>The one that hovered behind the other now hovers before it.</summary>
    static void UFOSiblingReplase(SceneObject one, SceneObject other)
    {
        var (before, behind) = (one.Order, other.Order);
        one.Order = behind;
        other.Order = before;
    }

    /// <summary>Moves a saucer sideways first, then up or down.</summary>
    static void Move(Transform ufo, Vector3 to, float seconds) =>
        new TweenChain(ufo)
            .Append(ufo.MoveTo(ufo.LocalPosition with { X = to.X }, seconds).Ease(Easing.InOutSine))
            .Append(ufo.MoveTo(to, seconds).Ease(Easing.InOutSine));
}
