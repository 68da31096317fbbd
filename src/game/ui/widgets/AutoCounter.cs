namespace Game;

// Counts on while a plus or minus button is held. The first step is the button's own click.
public sealed class AutoCounter
{
    public delegate void AC_Callback();

    public sealed class AC_Button
    {
        public Button? bt;
        public AC_Callback? callback;
        public float curr_Accelation;    // since the last repeat
        public float curr_StartDelay;    // since it was pressed
        public bool bCounter_Start;      // it repeats

        public bool IsPressed => bt != null && bt.State == ButtonState.Pressed;

        public bool IsDue(float startDelay, float interval)
        {
            if (!IsPressed)
            {
                (curr_Accelation, curr_StartDelay, bCounter_Start) = (0, 0, false);
                return false;
            }
            curr_StartDelay += Clock.Delta;
            bCounter_Start |= curr_StartDelay > startDelay;
            if (!bCounter_Start) return false;
            curr_Accelation += Clock.Delta;
            if (curr_Accelation <= interval) return false;
            curr_Accelation = 0;
            return true;
        }
    }

    public readonly AC_Button minus_btn = new(), plus_btn = new();
    public float startDelay = 1, accelation = .05f;      // seconds until the first repeat, and between two
    public int countMin = 1, countMax = 100;             // for the owner: the counter itself keeps to no limit

    // `accelation_ps`: repeats in a second.
    public void Init(Button? minus_bt, Button? plus_bt, AC_Callback? minus_callback,
        AC_Callback? plus_callback, float startDelay, float accelation_ps, int countMin, int countMax)
    {
        if (minus_bt == null || plus_bt == null) return;
        (minus_btn.bt, minus_btn.callback) = (minus_bt, minus_callback);
        (plus_btn.bt, plus_btn.callback) = (plus_bt, plus_callback);
        (this.startDelay, accelation, this.countMin, this.countMax) = (startDelay, 1 / accelation_ps, countMin, countMax);
    }

    // For the owner to call in every frame. Of two held buttons only the first counts.
    public void Update()
    {
        if (minus_btn.IsDue(startDelay, accelation)) minus_btn.callback?.Invoke();
        else if (!minus_btn.IsPressed && plus_btn.IsDue(startDelay, accelation)) plus_btn.callback?.Invoke();
    }
}
