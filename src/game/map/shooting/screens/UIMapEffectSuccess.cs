/// "Freed!" in large letters.
public static class UIMapEffectSuccess
{
    /// `pieces` came on top for a quick victory; 0 for none.
    public static void Attach(SceneObject effect, bool isSpeedClear, int pieces)
    {
        effect.ShowPart("Speed", isSpeedClear);
        effect.ShowPart("Normal", !isSpeedClear);
        effect.ShowPart("Pieces", isSpeedClear && pieces > 0);
        effect.WritePart("Pieces/Number", $"+{pieces}");
    }
}

/// Nobody was quick enough: it has gone.
public static class UIMapEffectEscape
{
    public static void Attach(SceneObject effect, string enemyType, string giftItemName)
    {
        effect.WritePart("EnemyType", enemyType);
        effect.WritePart("Name", giftItemName);
    }
}

/// A battle's notices have their parts below `Root`; each has those that it needs.
static class BattleNotice
{
    public static void WritePart(this SceneObject notice, string part, string value)
    {
        if (notice.Find($"Root/{part}")?.Get<Text>() is { } text)
            text.Value = value;
    }

    public static void ShowPart(this SceneObject notice, string part, bool isShown)
    {
        if (notice.Find($"Root/{part}") is { } found)
            found.ActiveSelf = isShown;
    }
}
