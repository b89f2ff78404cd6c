namespace Brevant;

/// <summary>Writes long texts smaller. The first entry whose length the text has reached counts, else the last one.</summary>
public class TextMeshFontSizeSetter : Component
{
    [Serializable]
    public class SizeInfo
    {
        public int Length;
        public int Size;
    }

    public SizeInfo[] infos = [];

    [NonSerialized]
    Text? textMesh;

    protected override void OnCreated() => textMesh = Object.Get<Text>();

    public void Apply()
    {
        if (!textMesh.Exists() || infos.Length == 0)
            return;
        var info = Array.Find(infos, info => info.Length <= textMesh.Value.Length) ?? infos[^1];
        textMesh.Size = info.Size;
    }
}
