using Quorix.SimpleEvent;

namespace Brevant.Realtime.Bird;

/// <summary>Points that rise where a box was knocked out, over the camera's picture.</summary>
public class DisplayScoreUI : Component
{
    static readonly Vector3 Scale = new(0.8f);

    /// <summary>How far from the middle points may rise, to stay in the picture, and below the names and the bears.</summary>
    const float Side = 130,
        Top = 560,
        Bottom = 50;

    /// <summary>The points that are copied for each box.</summary>
    SceneObject m_ScoreBase;
    readonly List<Score> m_ScoreList = [];
    Box? CanvasRect;
    Vector2 m_UIOffset;
    IDispatcher? m_Dispatcher;

    public void Init(IDispatcher dispatcher)
    {
        if (m_Dispatcher is null)
        {
            m_Dispatcher = dispatcher;
            dispatcher.Bind(this);
        }
        if (CanvasRect is not null)
            UpdateScreenOffset();
    }

    public void SetCanvasRect(Box rect)
    {
        if (CanvasRect is not null)
            return;
        CanvasRect = rect;
        UpdateScreenOffset();
    }

    public void UpdateScreenOffset() => m_UIOffset = CanvasRect!.Rect.Size / 2;

    [EventHandler(ScoreManager.Event.DisplayScore)]
    void DisplayScore(ScoreManager.ScoreEffectData data)
    {
        SetCanvasRect(Box);
        var size = CanvasRect!.Rect.Size;
        var place =
            Vector2.Clamp(
                new Vector2(data.m_Pos.X, data.m_Pos.Y) * size,
                new Vector2(Side, Bottom),
                size - new Vector2(Side, Top)
            ) - m_UIOffset;
        var label = m_ScoreList.FindLast(one => !one.IsPlaying) ?? Create();
        label.Show(data.m_Score, new Vector3(place, 0), data.m_Type);
    }

    Score Create()
    {
        var label = m_ScoreBase.Copy(Object).Get<Score>()!;
        label.Transform.LocalScale = Scale;
        label.Transform.LocalRotation = Quaternion.Identity;
        label.Init();
        m_ScoreList.Add(label);
        return label;
    }
}
