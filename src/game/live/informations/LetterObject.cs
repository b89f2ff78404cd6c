namespace Brevant.Share;

/// <summary>Counts something on the stage.</summary>
public interface IScoreKeeper
{
    void Add(int value);
    void Reset();
    void SetEnable(bool isEnable);
    int Get();
}

/// <summary>A board with a letter, its writer's name and the points that it gets.</summary>
public class LetterObject : Component, IScoreKeeper
{
    Text m_pointText,
        m_nameText,
        m_letterText;
    int m_point;
    bool m_isScoreEnabled = true;

    public record SetupParam(string Name, string Letter);

    // The arguments are the name of the slot and its new text.
    public event Action<string, string>? OnUpdatePoint,
        OnUpdateName,
        OnUpdateLetter;

    public void Setup(SetupParam param)
    {
        OnUpdateName?.Invoke(m_nameText.Object.Name, param.Name);
        OnUpdateLetter?.Invoke(m_letterText.Object.Name, param.Letter);
    }

    public void Add(int value)
    {
        if (!m_isScoreEnabled)
            return;
        m_point += value;
        OnUpdatePoint?.Invoke(m_pointText.Object.Name, $"{m_point}点");
    }

    public void SetEnable(bool isEnable) => m_isScoreEnabled = isEnable;

    public int Get() => m_point;

    public void Reset() { }
}
