global using Art;
global using Steps = System.Collections.Generic.IEnumerator<Engine.Wait>;   // a task: see RunningTask
