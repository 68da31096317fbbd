/*
 * Plays one clip at a time into a stereo buffer shared with other voices, by adding to what is
 * there. Take hands it an order and Add renders the next stretch, bending the clip to the device's
 * rate and pitch. Whenever playing breaks off, the last output value is moved into a click
 * remainder that fades away over the following frames.
 */
using System;

namespace Engine;

/// One clip being played by the mixer. Lives on the sound device's thread.
sealed class Voice
{
    VoiceOrder order;
    double at;                  // frames into the clip
    float left, right, low;
    float clickLeft, clickRight, lastLeft, lastRight;
    bool ended = true;

    /// The number of the order that was played to its end.
    public volatile int Ended;

    public int Channels => order.Channels;

    public void Take(in VoiceOrder next)
    {
        // The same number only updates volume, pitch and the like and keeps the position. A fresh
        // voice holds number 0, so a first order must have another to be heard.
        bool begins = next.Number != order.Number;
        order = next;
        if (!begins) return;
        clickLeft += lastLeft;      // what it played until now fades out instead of clicking
        clickRight += lastRight;
        lastLeft = lastRight = 0;
        at = next.Start * next.Rate;
        (left, right, low) = (next.Left, next.Right, 0);
        ended = false;
    }

    /// Adds its next moment to an interleaved stereo buffer.
    public void Add(Span<float> output, int rate)
    {
        // Comes before the check for the end, as the remainder must fade even when nothing plays
        // any more.
        if (clickLeft != 0 || clickRight != 0) FadeClick(output);
        if (ended) return;
        int frames = output.Length / 2;
        float toLeft = order.Playing ? order.Left : 0, toRight = order.Playing ? order.Right : 0;
        // Volume slides to its new value across the buffer, since a sudden step would crackle; a
        // halted order slides to 0.
        float leftStep = (toLeft - left) / frames, rightStep = (toRight - right) / frames;
        // Clip frames per output frame: a clip of 24000 on a device of 48000 at pitch 1 moves by
        // 0.5.
        double step = Math.Max(0, order.Pitch) * order.Rate / rate;
        float follow = 1 - order.Dullness;
        var samples = order.Samples.AsSpan();
        int count = samples.Length / order.Channels;
        for (int i = 0; i < output.Length; i += 2)
        {
            if (at >= count)
            {
                if (!order.Loop)
                {
                    End();
                    return;
                }
                at %= count;
            }
            // Blends two neighbours: at 10.25 it takes three quarters of frame 10 and one of frame
            // 11. After the last frame a loop blends into its first.
            int here = (int)at, next = here + 1 < count ? here + 1 : order.Loop ? 0 : here;
            float part = (float)(at - here);
            if (order.Channels == 1)
            {
                float sample = (samples[here] + part * (samples[next] - samples[here])) * (1 / 32768f);
                low += follow * (sample - low);
                output[i] += lastLeft = low * left;
                output[i + 1] += lastRight = low * right;
            }
            else
            {
                here *= 2;
                next *= 2;
                output[i] += lastLeft = (samples[here] + part * (samples[next] - samples[here])) * (1 / 32768f) * left;
                output[i + 1] += lastRight = (samples[here + 1] + part * (samples[next + 1] - samples[here + 1])) * (1 / 32768f) * right;
            }
            left += leftStep;
            right += rightStep;
            at += step;
        }
        // The slide to silence is done, so a halted voice can end here.
        if (!order.Playing) End();
    }

    void End()
    {
        ended = true;
        clickLeft += lastLeft;
        clickRight += lastRight;
        lastLeft = lastRight = 0;
        Ended = order.Number;
    }

    void FadeClick(Span<float> output)
    {
        for (int i = 0; i < output.Length; i += 2)
        {
            // Leaves about 37 percent after 100 frames; once tiny it is set to 0, so Add can skip
            // this pass.
            output[i] += clickLeft *= 0.99f;
            output[i + 1] += clickRight *= 0.99f;
        }
        if (MathF.Abs(clickLeft) + MathF.Abs(clickRight) < 0.0001f) clickLeft = clickRight = 0;
    }
}
