/*
 * Keeps the pictures and template copies of an event as children of m_Root and finds them by name.
 * Hiding and moving work on these children, whichever method made them. m_Objs holds just the
 * copies made by ShowObject; SetHistry records their place and visibility, and Back restores them
 * from such a record.
 */
using Quorix.UGUIExtension;

namespace Brevant;

/// <summary>Pictures and templates that an event shows before its stage.</summary>
public class UIEventObjects : AppStackableUI<UIEventObjects.Param>
{
    public const string AssetPath = "UI/UIEventObjects";

    public class Param : UIStacker.DefaultParam;

    Box m_Root;
    /// <summary>
    /// Sprites from ShowSprite are not entered here, so they are left out of the history.
    /// </summary>
    readonly Dictionary<string, SceneObject> m_Objs = new(10);

    protected override void OnBackKey() { }

    protected override void OnDestroyed() => m_Objs.Clear();

    /// <summary>Shows the sprite in its own size, with a new object each time.</summary>
    public void ShowSprite(string name, Sprite sprite, Vector3 position)
    {
        var image = new SceneObject(name, m_Root.Object, withBox: true).Add<Image>();
        image.Sprite = sprite;
        image.Box.Size = sprite.Rect.Size;
        image.Box.LocalPosition = position;
        image.Object.Layer = Object.Layer;
    }

    /// <summary>One that was there already appears where it was.</summary>
    public void ShowObject(string name, SceneObject template, Vector3 position)
    {
        // The search covers sprites too. For a known name, template and position are ignored; call
        // SetPos to move the object.
        if (Find(name) is { } known)
        {
            known.ActiveSelf = true;
            return;
        }
        var obj = template.Copy(m_Root.Object);
        obj.Name = name;
        obj.Transform.LocalPosition = position;
        m_Objs[name] = obj;
    }

    /// <summary>Hides all objects of that name.</summary>
    public void HideObject(string name)
    {
        // Does not stop at the first match, because repeated ShowSprite calls can leave several
        // children with one name.
        foreach (var child in m_Root.Object.Children)
            if (child.Name == name)
                child.ActiveSelf = false;
    }

    public void SetPos(string name, Vector3 position)
    {
        foreach (var child in m_Root.Object.Children)
            if (child.Name == name)
                child.Transform.LocalPosition = position;
    }

    public void HideObjectAll()
    {
        foreach (var child in m_Root.Object.Children)
            child.ActiveSelf = false;
    }

    public void SetHistry(EventHistry.Histry histry)
    {
        // Saves Position, not the LocalPosition that ShowObject and SetPos write; Back must use
        // the same property.
        foreach (var (name, obj) in m_Objs)
            histry.UIObjs[name] = new EventHistry.ObjHistry { Pos = obj.Transform.Position, Show = obj.ActiveSelf };
    }

    public void Back(string name, EventHistry.ObjHistry record)
    {
        // Only names that ShowObject has created can be restored; a record for another name is
        // skipped.
        if (!m_Objs.TryGetValue(name, out var obj))
            return;
        obj.Transform.Position = record.Pos;
        obj.ActiveSelf = record.Show;
    }

    SceneObject? Find(string name) => m_Root.Object.Children.FirstOrDefault(child => child.Name == name);
}
