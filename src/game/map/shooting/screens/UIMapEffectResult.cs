/// How a battle ended, in large letters.
public static class UIMapEffectResult
{
    /// `pieces` came on top for a quick victory; 0 for none.
    public static void ShowSuccess(SceneObject effect, bool isSpeedClear, int pieces)
    {
        Activate(effect, "Speed", isSpeedClear);
        Activate(effect, "Normal", !isSpeedClear);
        // The number is written even when its part stays hidden: a normal victory with 5 pieces
        // shows `Normal` alone, while a quick one with 0 shows `Speed` without a `+0`.
        Activate(effect, "Pieces", isSpeedClear && pieces > 0);
        Write(effect, "Pieces/Number", $"+{pieces}");
    }

    public static void ShowEscape(SceneObject effect, string enemyType, string giftItemName)
    {
        Write(effect, "EnemyType", enemyType);
        Write(effect, "Name", giftItemName);
    }

    static void Activate(SceneObject effect, string part, bool isActive)
    {
        // A part that the notice lacks is skipped, so the same calls serve differing layouts.
        if (effect.Find($"Root/{part}") is { } found)
            found.ActiveSelf = isActive;
    }

    static void Write(SceneObject effect, string part, string value)
    {
        if (effect.Find($"Root/{part}")?.Get<Text>() is { } text)
            text.Value = value;
    }
}
