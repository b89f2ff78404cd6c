namespace Brevant;

/// <summary>Several text widgets that always show the same text.</summary>
[Serializable]
public class MultiText
{
    Text[] m_texts = [];

    public Text[] Texts => m_texts;
    public string text
    {
        set
        {
            foreach (var target in m_texts)
                target.Value = value;
        }
    }
}
