/*
 * Runs the waves of burgers and judges each tap. StartGame takes a stage and starts the first
 * wave; when the last burger of a wave is eaten, the next is drawn from the same stage, until
 * EndGame clears it. Hits and misses go out as events, and BurgerService turns them into points.
 * BurgerItemUI handles a single burger's button, number and movement.
 */
using Brevant.Share.Burger;
using Quorix.SimpleEvent;

namespace Brevant.Live.Service;

/// <summary>The figure that eats the burgers. A wave is over when all are eaten.</summary>
public class BurgerPlayerUI : Component
{
    const float PopSeconds = .6f,
        EatSeconds = .35f,
        DamageStateSecond = .5f;

    /// <summary>The burgers by their places.</summary>
    BurgerItemUI[] m_IndexToBurger;
    Text m_SubScore;

    [NonSerialized]
    IDispatcher m_Dispatcher;
    /// <summary>
    /// Null while no game runs. Taps and the delayed start of a wave check it, so neither has an
    /// effect after EndGame.
    /// </summary>
    BurgerStageInfo? m_StageInfo;

    [NonSerialized]
    int m_EatNumOnCurrentWave,
        m_PopNumOnCurrentWave;

    public enum Event
    {
        Eat = 0,
        Missed = 1,
    }

    /// <summary>
    /// May be called before each round: it clears the places, and burgers already set up keep their
    /// first callback.
    /// </summary>
    public void Init(IDispatcher dispatcher)
    {
        m_Dispatcher = dispatcher;
        EndGame();
        foreach (var burger in m_IndexToBurger)
            burger.Init(OnClickBurger);
    }

    public void StartGame(BurgerStageInfo stage, int subScore)
    {
        m_StageInfo = stage;
        m_SubScore.Value = $"-{subScore}";
        StartWave();
    }

    public void EndGame()
    {
        m_StageInfo = null;
        m_SubScore.Object.ActiveSelf = false;
        foreach (var burger in m_IndexToBurger)
            burger.Hide();
    }

    /// <summary>Shows the numbers, once all burgers have appeared.</summary>
    void StartWave()
    {
        if (m_StageInfo is not { } stage)
            return;
        var order = stage.Next().PopIndexOrder;
        m_EatNumOnCurrentWave = 0;
        m_PopNumOnCurrentWave = order.Length;
        // The order [4, 0, 7] puts number 1 on place 4, number 2 on place 0 and number 3 on place
        // 7. The array needs an entry for each place the stage can name, 0 to 8.
        for (var i = 0; i < order.Length; i++)
            m_IndexToBurger[order[i]].Pop(i, PopSeconds);
    }

    void OnClickBurger(BurgerItemUI burger)
    {
        if (m_StageInfo is null)
            return;
        // Order counts from 0, so the burger due next is the one whose order equals the number
        // already eaten.
        if (burger.Order != m_EatNumOnCurrentWave)
        {
            SoundManager.I.PlaySe(SoundId.SE.BurgerMiss);
            burger.Fail(DamageStateSecond);
            m_Dispatcher.Dispatch(Event.Missed);
            // Switching it off first activates the text anew even if it is still visible from the
            // last miss. A deduction of 0 stays hidden.
            m_SubScore.Object.ActiveSelf = false;
            m_SubScore.Object.ActiveSelf = m_SubScore.Value != "-0";
            Transform.Shake(new Vector3(20, 20, 0), DamageStateSecond);
            return;
        }
        SoundManager.I.PlaySe(SoundId.SE.BurgerEat);
        burger.Eat(EatSeconds);
        m_Dispatcher.Dispatch(Event.Eat);
        // With three burgers the third hit makes 3 == 3. The next wave waits until the last burger
        // has shrunk, and the game may end during that time.
        if (++m_EatNumOnCurrentWave == m_PopNumOnCurrentWave)
            Tween.Call(
                EatSeconds,
                () =>
                {
                    if (m_StageInfo is null)
                        return;
                    SoundManager.I.PlaySe(SoundId.SE.BurgerWave);
                    StartWave();
                },
                this
            );
    }
}

/// <summary>A burger with its number.</summary>
public class BurgerItemUI : Component
{
    const float Tilt = 25;

    Button m_Button;
    Text m_OrderText;

    [NonSerialized]
    bool m_IsReady;

    public int Order { get; private set; }

    public void Init(Action<BurgerItemUI> onClick)
    {
        // A second subscription would count one tap twice.
        if (m_IsReady)
            return;
        m_IsReady = true;
        m_Button.Clicked += () => onClick(this);
    }

    public void Hide() => Object.ActiveSelf = false;

    public void Pop(int order, float seconds)
    {
        Order = order;
        m_OrderText.Value = "";
        // Locked until the number appears, so nobody can tap a burger whose number is not yet
        // visible.
        m_Button.Interactable = false;
        Object.ActiveSelf = true;
        Transform.LocalScale = new Vector3(.01f);
        Transform.ScaleTo(Vector3.One, seconds / 2).Ease(Easing.OutBack);
        Tween.Call(
            seconds,
            () =>
            {
                m_OrderText.Value = $"{order + 1}";
                m_Button.Interactable = true;
            },
            this
        );
    }

    /// <summary>It wobbles, and can still be eaten.</summary>
    public void Fail(float seconds)
    {
        Transform.LocalAngles = new Vector3(0, 0, Tilt);
        Transform.TurnTo(default, seconds).Ease(Easing.OutElastic);
    }

    public void Eat(float seconds)
    {
        // Locked at once, since another tap while it shrinks would no longer match the count and
        // would be taken as a miss.
        m_Button.Interactable = false;
        Transform.ScaleTo(new Vector3(.01f), seconds).OnComplete(Hide);
    }
}
