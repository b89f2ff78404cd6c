using Quorix;

namespace Brevant.Live;

/// <summary>Gives a text its words by their key, for templates whose class has nothing else to do with it.</summary>
public class MessageBundleHelper : Component
{
    string m_key = "";
    Text? m_text;

    protected override void OnCreated() => m_text ??= Object.Get<Text>();

    protected override void OnFirstFrame()
    {
        if (m_key != "")
            Load(m_key);
    }

    public void Load(string key)
    {
        if (MessageDataManager.IsValid() && m_text.Exists())
            m_text.Value = MessageDataManager.I.GetMessage(key);
    }
}
