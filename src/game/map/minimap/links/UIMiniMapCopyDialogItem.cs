/*
 * Shows one place in the list and passes taps and edits to the dialog. OnCreated attaches the
 * handlers, and UpdateData then supplies m_Cell, which they read only when they run, so a row can
 * be given another place later. Locking and renaming change the place object itself before it goes
 * to the dialog's Save.
 */
using Quorix.UGUIExtension;

namespace Brevant;

/// <summary>One of the player's own places. A locked one is never replaced by a new one.</summary>
public class UIMiniMapCopyDialogItem : ScrollViewItemBase<UIMiniMapCopyDialog.Cell>
{
    SceneObject m_FavOn;
    SceneObject m_FavOff;
    Button m_FavButton;
    Button m_Button;
    TextInput m_ItemNameInputField;
    Text m_Date;

    [NonSerialized]
    UIMiniMapCopyDialog.Cell m_Cell;

    protected override void OnCreated()
    {
        m_FavButton.Clicked += ChangeLock;
        m_Button.Clicked += () => m_Cell.Dialog.GoTo(m_Cell.Place);
        m_ItemNameInputField.Finished += ChangeItemName;
    }

    public override bool UpdateData(UIMiniMapCopyDialog.Cell cell)
    {
        m_Cell = cell;
        ShowLock();
        m_ItemNameInputField.SetQuietly(cell.Place.Label);
        m_Date.Value = cell.Place.RegistDate;
        return false;
    }

    void ShowLock()
    {
        m_FavOn.ActiveSelf = m_Cell.Place.IsLock;
        m_FavOff.ActiveSelf = !m_Cell.Place.IsLock;
    }

    void ChangeLock()
    {
        m_Cell.Place.IsLock = !m_Cell.Place.IsLock;
        ShowLock();
        m_Cell.Dialog.Save(m_Cell.Place);
    }

    /// <summary>Renames the place. An empty name is ignored.</summary>
    void ChangeItemName(string name)
    {
        if (name == "" || name == m_Cell.Place.Label)
        {
            // Puts the stored label back, as the field may still show the refused empty text. An
            // unchanged name ends here too, which spares a save.
            m_ItemNameInputField.SetQuietly(m_Cell.Place.Label);
            return;
        }
        m_Cell.Place.Label = name;
        m_Cell.Dialog.Save(m_Cell.Place);
    }
}
