/*
 * Shows a button that opens a column of switches, one for each part of the game. The constructor
 * prepares the switches and subscribes a DeveloperSwitches, and a press in Draw goes to
 * Resources.ToggleEnableObject. The state is kept in Resources and read back for each label.
 * Outside development builds neither does anything.
 */
namespace Game;

public sealed partial class GUIConsole
{
    // Turns parts of the game off, to see what they cost. For the developers' own builds.
    public sealed class ToggleEnableWindow
    {
        /// <summary>
        /// The buttons stand for the enum values 0 to 6. A part with a higher value gets no button
        /// until this count is raised.
        /// </summary>
        const int ToggleEnableCount = 7, BtnWidth = 150;

        /// <summary>
        /// The width is capped at 1280, so a screen 1920 wide puts the buttons at 1130.
        /// </summary>
        readonly int BtnLeft = Math.Min(Screen.Width, 1280) - BtnWidth;
        bool Visible;

        public ToggleEnableWindow()
        {
            if (!Util.IsDevelop()) return;
            Resources.InitToggleEnable();
            // Each window made adds another subscriber, so one is enough. The event keeps the
            // DeveloperSwitches alive, and with it the objects it remembers.
            Resources.Toggled += new DeveloperSwitches().Turn;
        }

        public void Draw()
        {
            if (!Util.IsDevelop() || !Resources.ShowActiveGUI) return;
            if (Tools.Button(new(BtnLeft, 0, BtnWidth, 40), "[Active] : " + (Visible ? "OFF" : "ON"))) Visible = !Visible;
            // Visible is part of the condition, so a closed column draws nothing. Open, its
            // buttons start at heights 50 to 350.
            for (int i = 0; Visible && i < ToggleEnableCount; i++)
            {
                var part = (ResourceManager.EToggleEnable)i;
                if (Tools.Button(new(BtnLeft, 50 + 50 * i, BtnWidth, 40), $"{part} ({(Resources.IsToggleEnable(part) ? "On" : "Off")})"))
                    Resources.ToggleEnableObject(part);
            }
        }

        // The figures of the player's own soldier. Call it from Draw while tuning them.
        public static void DrawAbilities(GameCharacter soldier)
        {
            if (soldier.Status is not { } body || soldier.currentWeapon == null || soldier.currentWeapon.Status is not { } gun) return;
            // Values multiplied by 100 are stored as fractions and shown as percentages: .25
            // appears as 25.
            string[] lines =
            [
                Line(EAbilityType.FireRate, gun.FireRate),
                Line(EAbilityType.Damage, soldier.currentWeapon.dmgInfo.fAbsoluteDamage),
                Line(EAbilityType.Critical, gun.Critical),
                Line(EAbilityType.CriticalDagmageRatio, gun.CriticalDagmageRatio * 100),
                Line(EAbilityType.PiercingRatio, gun.Piercing),
                Line(EAbilityType.FinalDamageRatio, gun.FinalDamageRatio * 100),
                $"재장전시간 : {gun.ReloadSpeed}",
                Line(EAbilityType.Armor, body.Armor),
                Line(EAbilityType.DamageReduceRatio, body.DamageReduceRatio * 100),
                Line(EAbilityType.CriResist, body.CriResist),
                Line(EAbilityType.ReloadSpeedReduce, body.ReloadSpeedReduce * 100),
                Line(EAbilityType.ItemDamagePower, body.ItemDamagePower),
            ];
            // Twelve lines, 20 apart, start 260 above the lower edge, so the last begins 40 above
            // it. More lines need a higher start.
            for (int i = 0; i < lines.Length; i++) Tools.Label(new(10, Screen.Height - 260 + 20 * i, 500, 260), lines[i]);

            static string Line(EAbilityType ability, float value) => $"{QZManager.GetAbilityName(ability)} : {value}";
        }
    }
}
